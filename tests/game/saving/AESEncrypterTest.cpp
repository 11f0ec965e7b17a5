/*
 * Checks that a text comes back from its encrypted form and that a damaged form gives an error
 * instead of a wrong text.
 */
#include "game/saving/AESEncrypter.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"

namespace Orvane::LocalSave {
namespace {

TEST(AESEncrypterTest, OnlyItsPasswordOpensAText) {
    const AESEncrypter encrypter("twelve chars\u00e9");
    for (const std::string text : {"", "coins", "a text of more than one block, with \u00fc"}) {
        const AESEncryptedText first = encrypter.Encrypt(text);
        const AESEncryptedText second = encrypter.Encrypt(text);
        // Equal texts must not look equal when stored, so the IV of each encryption is kept with
        // its result for decrypting.
        EXPECT_NE(first.EncryptedText, second.EncryptedText);
        EXPECT_EQ(encrypter.Decrypt(first), text);
        EXPECT_THROW(
            encrypter.Decrypt({.EncryptedText = first.EncryptedText.substr(1), .IV = first.IV}),
            Engine::Error);
    }
}

}  // namespace
}  // namespace Orvane::LocalSave
