#pragma once

/// Lists of values that several enumerations share. Each list takes the prefix of the names.

/// The animations that a unit plays while it casts.
#define SPELL_ACTIONS(V, PREFIX)                                                                             \
    V(PREFIX##_NULL, 0)                                                                                      \
    V(PREFIX##_STAND, 1)                                                                                     \
    V(PREFIX##_STAND1, 2)                                                                                    \
    V(PREFIX##_WALK, 3)                                                                                      \
    V(PREFIX##_WALK1, 4)                                                                                     \
    V(PREFIX##_ATTACK, 5)                                                                                    \
    V(PREFIX##_DEATH, 6)                                                                                     \
    V(PREFIX##_SPELL, 7)                                                                                     \
    V(PREFIX##_SPELL1, 8)                                                                                    \
    V(PREFIX##_SPELL2, 9)                                                                                    \
    V(PREFIX##_SPELL3, 10)                                                                                   \
    V(PREFIX##_SPELL4, 11)                                                                                   \
    V(PREFIX##_SPELL41, 12)                                                                                  \
    V(PREFIX##_SPELL42, 13)                                                                                  \
    V(PREFIX##_DEMORPH, 14)                                                                                  \
    V(PREFIX##_SPELL11, 15)                                                                                  \
    V(PREFIX##_SPELL12, 16)                                                                                  \
    V(PREFIX##_SPELL13, 17)                                                                                  \
    V(PREFIX##_SPELL21, 18)                                                                                  \
    V(PREFIX##_SPELL22, 19)                                                                                  \
    V(PREFIX##_SPELL23, 20)                                                                                  \
    V(PREFIX##_SPELL24, 21)                                                                                  \
    V(PREFIX##_SPELL31, 22)                                                                                  \
    V(PREFIX##_SPELL32, 23)                                                                                  \
    V(PREFIX##_SPELL33, 24)                                                                                  \
    V(PREFIX##_SPELL34, 25)                                                                                  \
    V(PREFIX##_SPELL43, 26)                                                                                  \
    V(PREFIX##_SPELL5, 27)                                                                                   \
    V(PREFIX##_BIRTH, 28)                                                                                    \
    V(PREFIX##_HIT, 29)                                                                                      \
    V(PREFIX##_SHOW, 32)                                                                                     \
    V(PREFIX##_IDLE, 33)                                                                                     \
    V(PREFIX##_CHEER, 34)                                                                                    \
    V(PREFIX##_ATTACK2, 35)                                                                                  \
    V(PREFIX##_ATTACK3, 36)                                                                                  \
    V(PREFIX##_OUT, 37)                                                                                      \
    V(PREFIX##_RUN1, 38)                                                                                     \
    V(PREFIX##_HANDOVER1, 39)                                                                                \
    V(PREFIX##_HANDOVER2, 40)                                                                                \
    V(PREFIX##_ATTACK4, 41)                                                                                  \
    V(PREFIX##_ATTACK5, 42)                                                                                  \
    V(PREFIX##_SPELL14, 43)                                                                                  \
    V(PREFIX##_DEATH1, 44)                                                                                   \
    V(PREFIX##_DANCE, 45)                                                                                    \
    V(PREFIX##_SIT, 46)                                                                                      \
    V(PREFIX##_STAND2, 47)                                                                                   \
    V(PREFIX##_HUICHENG, 48)                                                                                 \
    V(PREFIX##_HUICHENG1, 49)                                                                                \
    V(PREFIX##_ATTACK6, 50)                                                                                  \
    V(PREFIX##_ATTACK7, 51)                                                                                  \
    V(PREFIX##_IDLE1, 52)                                                                                    \
    V(PREFIX##_IDLE2, 53)                                                                                    \
    V(PREFIX##_SPELL6, 54)                                                                                   \
    V(PREFIX##_SPELL7, 55)                                                                                   \
    V(PREFIX##_SPELL8, 56)                                                                                   \
    V(PREFIX##_SPELL9, 57)

/// The bits that say whom a skill aims at, or whom it hits.
#define TARGET_KINDS(V, PREFIX)                                                                              \
    V(PREFIX##_HERO, 1)                                                                                      \
    V(PREFIX##_SOLIDER, 2)                                                                                   \
    V(PREFIX##_TOUSHI, 4)                                                                                    \
    V(PREFIX##_BUILDING, 8)                                                                                  \
    V(PREFIX##_YEGUAI, 16)                                                                                   \
    V(PREFIX##_BOSS, 32)                                                                                     \
    V(PREFIX##_YUANGU, 64)                                                                                   \
    V(PREFIX##_DIJUN, 128)                                                                                   \
    V(PREFIX##_YOUJUN, 256)                                                                                  \
    V(PREFIX##_SELF, 512)                                                                                    \
    V(PREFIX##_MOMIAN, 1024)                                                                                 \
    V(PREFIX##_WUDI, 2048)                                                                                   \
    V(PREFIX##_ZHONGLI, 4096)                                                                                \
    V(PREFIX##_YINSHEN, 8192)                                                                                \
    V(PREFIX##_ZDYEGUAI, 16384)                                                                              \
    V(PREFIX##_MELEE, 32768)                                                                                 \
    V(PREFIX##_MISSILE, 65536)                                                                               \
    V(PREFIX##_WUMIAN, 131072)                                                                               \
    V(PREFIX##_OUTSIGHT, 262144)                                                                             \
    V(PREFIX##_GUARD, 524288)                                                                                \
    V(PREFIX##_CASTER, 1048576)                                                                              \
    V(PREFIX##_OTHER, 2097152)                                                                               \
    V(PREFIX##_DEAD, 4194304)                                                                                \
    V(PREFIX##_ALIVE, 8388608)

/// How precious an item is, by the colour of its frame.
#define QUALITIES(V, PREFIX)                                                                                 \
    V(PREFIX##_WHITE, 0)                                                                                     \
    V(PREFIX##_GREEN, 1)                                                                                     \
    V(PREFIX##_BLUE, 2)                                                                                      \
    V(PREFIX##_PURPLE, 3)                                                                                    \
    V(PREFIX##_ORANGE, 4)                                                                                    \
    V(PREFIX##_GOLDEN, 5)                                                                                    \
    V(PREFIX##_BLACK_GOLDEN, 6)                                                                              \
    V(PREFIX##_END, 10)

/// The attributes of a hero that items, titles, pets and skills change, numbered from behind BASE.
#define ATTRIBUTE_KINDS(V, PREFIX, BASE)                                                                     \
    V(PREFIX##_MAXHP, BASE + 1)                                                                              \
    V(PREFIX##_MAXHPPER, BASE + 2)                                                                           \
    V(PREFIX##_MAXMP, BASE + 3)                                                                              \
    V(PREFIX##_MAXMPPER, BASE + 4)                                                                           \
    V(PREFIX##_HUIFUHP, BASE + 5)                                                                            \
    V(PREFIX##_HUIFUHPPER, BASE + 6)                                                                         \
    V(PREFIX##_HUIFUMP, BASE + 7)                                                                            \
    V(PREFIX##_HUIFUMPPER, BASE + 8)                                                                         \
    V(PREFIX##_AMOR, BASE + 9)                                                                               \
    V(PREFIX##_PERAMOR, BASE + 10)                                                                           \
    V(PREFIX##_WUSHIAMOR, BASE + 11)                                                                         \
    V(PREFIX##_WUSHIAMORPER, BASE + 12)                                                                      \
    V(PREFIX##_MAGICAMOR, BASE + 13)                                                                         \
    V(PREFIX##_MAGICAMORPER, BASE + 14)                                                                      \
    V(PREFIX##_WUSHIMAGICAMOR, BASE + 15)                                                                    \
    V(PREFIX##_WUSHIMAGICAMORPER, BASE + 16)                                                                 \
    V(PREFIX##_ATTACK, BASE + 17)                                                                            \
    V(PREFIX##_BASEATTACKPER, BASE + 18)                                                                     \
    V(PREFIX##_ATTACKPER, BASE + 19)                                                                         \
    V(PREFIX##_ATTACKSPEEDPER, BASE + 20)                                                                    \
    V(PREFIX##_ATTACKDAMAGEPER, BASE + 21)                                                                   \
    V(PREFIX##_PHYSICDAMAGEPER, BASE + 22)                                                                   \
    V(PREFIX##_MAGICDAMAGEPER, BASE + 23)                                                                    \
    V(PREFIX##_JIANSHAODAMAGEPER, BASE + 24)                                                                 \
    V(PREFIX##_FASHANG, BASE + 25)                                                                           \
    V(PREFIX##_FASHANGPER, BASE + 26)                                                                        \
    V(PREFIX##_WULIBAOJI, BASE + 27)                                                                         \
    V(PREFIX##_FASHUBAOJIGL, BASE + 28)                                                                      \
    V(PREFIX##_FASHUBAOJI, BASE + 29)                                                                        \
    V(PREFIX##_BASESPEED, BASE + 30)                                                                         \
    V(PREFIX##_BASESPEEDPER, BASE + 31)                                                                      \
    V(PREFIX##_SPEED, BASE + 32)                                                                             \
    V(PREFIX##_XIXUEPER, BASE + 33)                                                                          \
    V(PREFIX##_DECMP, BASE + 34)                                                                             \
    V(PREFIX##_DECD, BASE + 35)                                                                              \
    V(PREFIX##_CDFAST, BASE + 36)                                                                            \
    V(PREFIX##_ATTACKRANGE, BASE + 37)                                                                       \
    V(PREFIX##_AVOIDPHYSICPER, BASE + 38)                                                                    \
    V(PREFIX##_AVOIDMAGICPER, BASE + 39)                                                                     \
    V(PREFIX##_ALLPRI, BASE + 45)                                                                            \
    V(PREFIX##_STR, BASE + 46)                                                                               \
    V(PREFIX##_AGI, BASE + 47)                                                                               \
    V(PREFIX##_INT, BASE + 48)                                                                               \
    V(PREFIX##_EXTRAGOLD, BASE + 53)                                                                         \
    V(PREFIX##_BADSTATETIMEPER, BASE + 54)                                                                   \
    V(PREFIX##_MAGICLEECH, BASE + 55)                                                                        \
    V(PREFIX##_MOVESPEEDTODAMAGE, BASE + 56)                                                                 \
    V(PREFIX##_BAOJIVALUE, BASE + 57)                                                                        \
    V(PREFIX##_PRIMARY, BASE + 58)                                                                           \
    V(PREFIX##_STRPER, BASE + 59)                                                                            \
    V(PREFIX##_AGIPER, BASE + 60)                                                                            \
    V(PREFIX##_INTPER, BASE + 61)                                                                            \
    V(PREFIX##_HPUPPERLIMITPER, BASE + 62)                                                                   \
    V(PREFIX##_MPUPPERLIMITPER, BASE + 63)                                                                   \
    V(PREFIX##_MINARMORLIMIT, BASE + 64)                                                                     \
    V(PREFIX##_ADDPVPSCORE, BASE + 65)                                                                       \
    V(PREFIX##_ADDMONEY, BASE + 66)                                                                          \
    V(PREFIX##_ADDSCORE, BASE + 67)                                                                          \
    V(PREFIX##_SKILLBLASTDAMAGE, BASE + 68)
