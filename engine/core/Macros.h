// D_EACH(m, a, b, (c, d)): m(a) m(b) m((c, d)), for up to 340 items.
#pragma once

#define D_PARENS ()
#define D_CAT(a, b) D_CAT_(a, b)
#define D_CAT_(a, b) a##b
#define D_EXPAND(...) D_E4(D_E4(D_E4(D_E4(__VA_ARGS__))))
#define D_E4(...) D_E3(D_E3(D_E3(D_E3(__VA_ARGS__))))
#define D_E3(...) D_E2(D_E2(D_E2(D_E2(__VA_ARGS__))))
#define D_E2(...) D_E1(D_E1(D_E1(D_E1(__VA_ARGS__))))
#define D_E1(...) __VA_ARGS__
#define D_EACH(m, ...) __VA_OPT__(D_EXPAND(D_HELP(m, __VA_ARGS__)))
#define D_HELP(m, a, ...) m(a) __VA_OPT__(D_AGAIN D_PARENS(m, __VA_ARGS__))
#define D_AGAIN() D_HELP
#define D_SECOND(a, b, ...) b
#define D_PROBE(...) ~, 1
#define D_IS_PAIR(x) D_IS_PAIR_(D_PROBE x, 0)
#define D_IS_PAIR_(...) D_SECOND(__VA_ARGS__, 0)
