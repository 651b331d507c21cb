/* Behind the name of an enumeration: C++ then lets it hold any number, as C does. */
#ifndef ANY_NUMBER_H
#define ANY_NUMBER_H

#include <stdint.h>

#ifdef __cplusplus
#define ANY_NUMBER : int32_t
#else
#define ANY_NUMBER
#endif

#endif
