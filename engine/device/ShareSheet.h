#pragma once

#include <filesystem>
#include <string>

namespace Engine {

/// Something that the player hands to another program, such as a mail.
struct SharedItem {
    std::string Subject;
    std::string Text;
    std::string Recipient;
    std::filesystem::path Attachment;  // may be empty
    std::string AttachmentType;        // "text/plain"
};

/// A desktop has no share sheet: the item goes into a folder of its own below "Outbox" in the data
/// folder, which then opens for the player to send it from.
void ShareThroughOutbox(const SharedItem& item);

}  // namespace Engine
