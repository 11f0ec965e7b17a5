/*
 * Writes an item to share into a folder named after the current time, as a text file with the
 * attachment beside it, and then opens that folder.
 */
#include "engine/device/ShareSheet.h"

#include <fmt/format.h>

#include "engine/base/DataFolder.h"
#include "engine/base/DateText.h"
#include "engine/base/DateTime.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"

namespace Engine {

void ShareThroughOutbox(const SharedItem& item) {
    const std::filesystem::path folder =
        DataFolder::Path() / "Outbox" / DateText(DateTime::LocalNow(), "yyyy-MM-dd HH-mm-ss");
    try {
        Files::CreateFolder(folder);
        Files::Write(folder / "Mail.txt", fmt::format("To: {}\nSubject: {}\n\n{}", item.Recipient,
                                                      item.Subject, item.Text));
        // The attachment is copied under its own file name, so the folder holds all there is to
        // send.
        if (!item.Attachment.empty())
            Files::Write(folder / item.Attachment.filename(), Files::Read(item.Attachment));
    } catch (...) {
        // A failure is logged and ends it here: the folder is not opened.
        return Log::Exception("sharing " + item.Subject);
    }
    Device::Current().OpenLink("file://" + folder.string());
}

}  // namespace Engine
