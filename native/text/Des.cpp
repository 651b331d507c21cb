#include "native/text/Des.h"

#include "native/text/Hex.h"

#include <algorithm>

namespace zolt::native {

void Des::SetKey(std::string_view key)
{
    uint8_t bytes[DES_KEY_SIZE] = {};
    std::copy_n(key.begin(), std::min(key.size(), sizeof(bytes)), bytes);
    des_set_key(&m_context, bytes);
}

/// Fills the last block up with zeros.
std::string Des::Encrypt(std::string_view text) const
{
    std::vector<uint8_t> bytes(text.begin(), text.end());
    bytes.resize((bytes.size() + DES_BLOCK_SIZE - 1) / DES_BLOCK_SIZE * DES_BLOCK_SIZE);
    des_encrypt(&m_context, bytes.size(), bytes.data(), bytes.data());
    return ToHex(bytes);
}

std::string Des::Decrypt(std::string_view hexadecimal) const
{
    std::vector<uint8_t> bytes = FromHex(hexadecimal);
    bytes.resize(bytes.size() / DES_BLOCK_SIZE * DES_BLOCK_SIZE);
    des_decrypt(&m_context, bytes.size(), bytes.data(), bytes.data());
    return {bytes.begin(), std::ranges::find(bytes, 0)};
}

} // namespace zolt::native
