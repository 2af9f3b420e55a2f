type Currency = "CNY" | "TWD" | "JPY" | "KRW" | "USD";
type Prices = { per: "month" | "once" } & Record<Currency, readonly [low: number, high: number]>;

/** What people buy in place of more sleep, at rough reference prices. */
// prettier-ignore
const FIX_COSTS = {
  trainer: { per: "month", CNY: [2000, 4000], TWD: [12000, 24000], JPY: [40000, 80000], KRW: [400000, 800000], USD: [400, 800] },
  mealPlan: { per: "month", CNY: [500, 1500], TWD: [3000, 6000], JPY: [10000, 30000], KRW: [100000, 300000], USD: [100, 300] },
  protein: { per: "month", CNY: [150, 400], TWD: [800, 2000], JPY: [4000, 8000], KRW: [40000, 80000], USD: [30, 60] },
  serum: { per: "month", CNY: [200, 800], TWD: [1000, 3500], JPY: [5000, 15000], KRW: [50000, 150000], USD: [30, 120] },
  aesthetic: { per: "once", CNY: [1000, 5000], TWD: [5000, 20000], JPY: [30000, 100000], KRW: [100000, 500000], USD: [300, 1000] },
  supplements: { per: "month", CNY: [100, 300], TWD: [500, 1500], JPY: [2000, 5000], KRW: [20000, 60000], USD: [15, 40] },
  coldMeds: { per: "once", CNY: [30, 100], TWD: [150, 500], JPY: [1000, 2500], KRW: [5000, 20000], USD: [10, 25] },
  coffee: { per: "month", CNY: [450, 900], TWD: [1500, 4500], JPY: [6000, 15000], KRW: [60000, 150000], USD: [90, 180] },
  energyDrink: { per: "month", CNY: [150, 300], TWD: [900, 1800], JPY: [4500, 9000], KRW: [45000, 90000], USD: [60, 120] },
  lateSnack: { per: "month", CNY: [300, 900], TWD: [1500, 4500], JPY: [6000, 18000], KRW: [60000, 180000], USD: [60, 180] },
} satisfies Record<string, Prices>;

export type CostId = keyof typeof FIX_COSTS;
export type CostLine = { id: CostId; per: Prices["per"]; range: string };

const CURRENCIES: Partial<Record<string, Currency>> = { "zh-CN": "CNY", "zh-TW": "TWD", ja: "JPY", ko: "KRW" };
const SIGNS: Record<Currency, string> = { CNY: "¥", TWD: "NT$", JPY: "円", KRW: "₩", USD: "$" };

export function currencyFor(locale: string): Currency {
  return CURRENCIES[locale] ?? "USD";
}

export function formatMoney(currency: Currency, low: number, high = low): string {
  const digits = (amount: number) => String(Math.round(amount)).replace(/\B(?=(\d{3})+$)/g, ",");
  const amount = low === high ? digits(low) : `${digits(low)}–${digits(high)}`;
  return currency === "JPY" ? amount + SIGNS.JPY : SIGNS[currency] + amount;
}

export function costLine(id: CostId, currency: Currency): CostLine {
  const {
    per,
    [currency]: [low, high],
  }: Prices = FIX_COSTS[id];
  return { id, per, range: formatMoney(currency, low, high) };
}
