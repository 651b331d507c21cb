#pragma once

#include <nettle/des.h>

#include <string>
#include <string_view>

namespace zolt::native {

/// Encrypts and decrypts the scripts' messages to the login server. Encrypted texts are hexadecimal.
class Des
{
public:
    void SetKey(std::string_view key);
    std::string Encrypt(std::string_view text) const;
    std::string Decrypt(std::string_view hexadecimal) const;

private:
    des_ctx m_context{};
};

} // namespace zolt::native
