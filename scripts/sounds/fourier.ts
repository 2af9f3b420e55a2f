/** Radix-2 Fourier transform in place; the length is a power of two. The inverse is not scaled. */
export function transform(real: Float64Array, imaginary: Float64Array, inverse = false): void {
  const size = real.length;
  // Puts the samples in bit-reversed order, which the passes below need. `mirror` counts upwards
  // from its highest bit: with 8 samples, index 1 pairs with 4 and index 3 with 6.
  for (let index = 1, mirror = 0; index < size; index++) {
    let bit = size >> 1;
    for (; mirror & bit; bit >>= 1) mirror ^= bit;
    mirror ^= bit;
    // Swaps each pair once; without this check the second visit would undo the first.
    if (index < mirror) {
      [real[index], real[mirror]] = [real[mirror]!, real[index]!];
      [imaginary[index], imaginary[mirror]] = [imaginary[mirror]!, imaginary[index]!];
    }
  }
  // Joins transforms of half the span into whole ones, doubling until one covers everything.
  for (let span = 2; span <= size; span *= 2) {
    const half = span / 2;
    const angle = ((inverse ? 2 : -2) * Math.PI) / span;
    for (let step = 0; step < half; step++) {
      const cosine = Math.cos(angle * step);
      const sine = Math.sin(angle * step);
      for (let low = step; low < size; low += span) {
        const high = low + half;
        const re = real[high]! * cosine - imaginary[high]! * sine;
        const im = real[high]! * sine + imaginary[high]! * cosine;
        real[high] = real[low]! - re;
        imaginary[high] = imaginary[low]! - im;
        real[low]! += re;
        imaginary[low]! += im;
      }
    }
  }
}
