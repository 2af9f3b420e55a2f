/** One layer as it was learned: a row of small whole numbers for each output, and what they are multiples of. */
export type LearnedLayer = { weights: number[][]; units: number[]; offsets: number[] };

export type LearnedNetwork = {
  /** Each looks at `width` neighbouring rows of the one before, `stride` rows further each time. */
  sliding: (LearnedLayer & { width: number; stride: number })[];
  /** They look at the whole: the mean and the highest value of each output above, and the circumstances. */
  summing: LearnedLayer[];
};

class Layer {
  readonly inputs: number;
  readonly outputs: number;
  /** A row for each input, so that those which are 0 cost nothing; most are. */
  private readonly weights: Float32Array;
  private readonly offsets: Float32Array;
  private readonly active: Int32Array;

  constructor({ weights, units, offsets }: LearnedLayer) {
    this.outputs = weights.length;
    this.inputs = weights[0]!.length;
    this.offsets = Float32Array.from(offsets);
    this.weights = new Float32Array(this.inputs * this.outputs);
    this.active = new Int32Array(this.inputs);
    weights.forEach((row, output) => {
      row.forEach((weight, input) => (this.weights[input * this.outputs + output] = weight * units[output]!));
    });
  }

  /** Weighs the values that begin at `from`, of which those outside the list count as 0, into `sums`. */
  weigh(values: Float32Array, from: number, sums: Float32Array): void {
    const { weights, outputs, active } = this;
    let count = 0;
    for (let i = Math.max(0, -from), end = Math.min(this.inputs, values.length - from); i < end; i++) {
      if (values[from + i] !== 0) active[count++] = i;
    }
    sums.set(this.offsets);
    let n = 0;
    // Four inputs at a time quarter the walks through the sums.
    for (; n + 3 < count; n += 4) {
      const a = values[from + active[n]!]!;
      const b = values[from + active[n + 1]!]!;
      const c = values[from + active[n + 2]!]!;
      const d = values[from + active[n + 3]!]!;
      const rowA = active[n]! * outputs;
      const rowB = active[n + 1]! * outputs;
      const rowC = active[n + 2]! * outputs;
      const rowD = active[n + 3]! * outputs;
      for (let o = 0; o < outputs; o++) {
        sums[o]! += a * weights[rowA + o]! + b * weights[rowB + o]! + c * weights[rowC + o]! + d * weights[rowD + o]!;
      }
    }
    for (; n < count; n++) {
      const value = values[from + active[n]!]!;
      for (let o = 0, row = active[n]! * outputs; o < outputs; o++) sums[o]! += value * weights[row + o]!;
    }
  }
}

/** A small convolutional network: from rows of numbers, as many as there are, to one score for each answer. */
export function createNetwork(learned: LearnedNetwork) {
  const sliding = learned.sliding.map(({ width, stride, ...layer }) => ({ layer: new Layer(layer), width, stride }));
  const summing = learned.summing.map((layer) => new Layer(layer));

  return (picture: Float32Array, circumstances: ArrayLike<number>): Float32Array => {
    let values = picture;
    for (const { layer, width, stride } of sliding) values = slide(layer, width, stride, values);
    values = sumUp(values, sliding.at(-1)!.layer.outputs, circumstances);
    summing.forEach((layer, i) => {
      const sums = new Float32Array(layer.outputs);
      layer.weigh(values, 0, sums);
      values = i < summing.length - 1 ? sums.map((sum) => Math.max(0, sum)) : sums;
    });
    return values;
  };
}

function slide(layer: Layer, width: number, stride: number, values: Float32Array): Float32Array {
  const { outputs } = layer;
  const columns = layer.inputs / width;
  const rows = Math.ceil(values.length / columns / stride);
  const result = new Float32Array(rows * outputs);
  const sums = new Float32Array(outputs);
  for (let row = 0; row < rows; row++) {
    layer.weigh(values, (row * stride - (width >> 1)) * columns, sums);
    for (let o = 0; o < outputs; o++) if (sums[o]! > 0) result[row * outputs + o] = sums[o]!;
  }
  return result;
}

function sumUp(values: Float32Array, columns: number, circumstances: ArrayLike<number>): Float32Array {
  const whole = new Float32Array(2 * columns + circumstances.length);
  const rows = values.length / columns;
  for (let i = 0; i < values.length; i++) {
    const column = i % columns;
    whole[column]! += values[i]! / rows;
    if (values[i]! > whole[columns + column]!) whole[columns + column] = values[i]!;
  }
  whole.set(circumstances, 2 * columns);
  return whole;
}
