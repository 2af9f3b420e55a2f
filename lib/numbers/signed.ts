/** A difference as text: "+4", "0", "-2". */
export function signed(value: number): string {
  return value > 0 ? `+${value}` : String(value);
}

/** A change as its sign and what `write` makes of its whole size; the sign goes by what is shown, so there is no "−0". */
export function changeText(value: number, write: (size: number) => string, zero = ""): string {
  const size = Math.round(Math.abs(value));
  const sign = value > 0 ? "+" : "−";
  return (size === 0 ? zero : sign) + write(size);
}
