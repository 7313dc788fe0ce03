/*
 * Seals short texts with libsodium's secretbox under a key kept in a file. protect() stores the
 * random number, the check value and the sealed bytes together as Base64; unprotect() takes them
 * apart in the same layout. Both read the key from the file at each call and return an empty text
 * on failure.
 */
#include "engine/system/Protection.h"

#include <sodium.h>

#include "engine/base/Log.h"
#include "engine/system/Base64.h"
#include "engine/system/Files.h"

namespace game {

namespace {

unsigned char* asBytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}
const unsigned char* asBytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

// The key of this installation, which is made when it is first needed. Empty when it cannot be written.
std::string protectionKey() {
    const std::string path = Files::shared().writableRoot() + "protection.key";
    std::string key = Files::readPath(path).value_or("");
    // Only a key of the exact length is used; a missing file or another length leads to a new key.
    // The callers run sodium_init() first, which the random bytes rely on.
    if (key.size() == crypto_secretbox_KEYBYTES) return key;
    key.resize(crypto_secretbox_KEYBYTES);
    randombytes_buf(key.data(), key.size());
    if (Files::write(path, key, FileReaders::owner)) return key;
    engineLog.error("cannot keep a key in {}", path);
    return {};
}

}  // namespace

std::string protect(std::string_view secret) {
    if (secret.empty() || sodium_init() < 0) return {};
    const std::string key = protectionKey();
    if (key.empty()) return {};
    // The random number used for this text, then the sealed text.
    std::string sealed(crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES + secret.size(), '\0');
    // The number is not secret, but must not repeat under the same key, so each call draws a new
    // one. The same secret therefore gives another text each time.
    randombytes_buf(sealed.data(), crypto_secretbox_NONCEBYTES);
    crypto_secretbox_easy(asBytes(sealed) + crypto_secretbox_NONCEBYTES, asBytes(secret), secret.size(),
                          asBytes(sealed), asBytes(key));
    return encodeBase64(sealed);
}

std::string unprotect(std::string_view stored) {
    constexpr std::size_t kOverhead = crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES;
    const std::string sealed = decodeBase64(stored).value_or("");
    // A sealed text is longer than the overhead by the length of its secret, which is never empty.
    // This also keeps the subtraction below from wrapping around.
    if (sealed.size() <= kOverhead || sodium_init() < 0) return {};
    const std::string key = protectionKey();
    if (key.empty()) return {};
    std::string secret(sealed.size() - kOverhead, '\0');
    const int result =
        crypto_secretbox_open_easy(asBytes(secret), asBytes(sealed) + crypto_secretbox_NONCEBYTES,
                                   sealed.size() - crypto_secretbox_NONCEBYTES, asBytes(sealed), asBytes(key));
    if (result == 0) return secret;
    engineLog.error("a protected text was changed, or is not this installation's");
    return {};
}

}  // namespace game
