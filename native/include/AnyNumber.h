/* Written after the name of an enumeration, ANY_NUMBER lets it hold any number in C++, as in C. */
#ifndef ANY_NUMBER_H
#define ANY_NUMBER_H

#include <stdint.h>

#ifdef __cplusplus
#define ANY_NUMBER : int32_t
#else
#define ANY_NUMBER
#endif

#endif
