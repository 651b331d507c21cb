#pragma once

#include "base/Singleton.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// Functions for scripts.
namespace zolt {

class BitOpr : public Singleton<BitOpr>
{
public:
    int band(int a, int b) const { return a & b; }
    int bor(int a, int b) const { return a | b; }
    int lshift(int a, int bits) const { return a << (bits & 31); }
    int rshift(int a, int bits) const { return a >> (bits & 31); }
};

/// The bits from one position to another, both included, shifted down.
int GetValueByBit(int value, int from, int to);
/// Joins bit fields. Each is given by three numbers: its value and the positions of its first and last bit.
int FormValueByBit(const std::vector<int>& fields);

inline float Divide(float a, int b) { return b == 0 ? 0 : a / static_cast<float>(b); }

/// The number of UTF-16 units that CutSubstring leaves. A text that has no more bytes than the width gives
/// the width itself, an empty one 0.
int CutSubstringIndex(std::string_view text, int width);
/// The UTF-16 units of a text: all for 0 and -1, otherwise a range, which must lie inside the text.
std::vector<char16_t> StringToCharArray(std::string_view text, int startIndex = 0, int length = -1);
/// The bytes of a text of hexadecimal digits. Spaces are ignored.
std::vector<uint8_t> GetString2MD5(std::string text);
/// Whether a text has only digits, at most one point, and a sign in front. Each of these may be missing.
bool IsNumeric(std::string_view text);

/// "yyyy-MM-dd HH:mm:ss", in universal time.
std::string GetDateString(int64_t unixTime);
/// The same for now, in local time.
std::string GetNowString();

} // namespace zolt
