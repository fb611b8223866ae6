#include <cstdio>

#include "bench/board/DropTime.h"

int main() { std::printf("drop_ms_p95: %.4f\n", bench::dropTimeP95()); }
