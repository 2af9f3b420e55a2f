import { sourceRow } from "./ledgerSources";

test("a booking of any unknown source has a plain row", () => {
  for (const source of ["invite_helped", "constructor", "__proto__", ""]) {
    expect(sourceRow(source)).toEqual(sourceRow("adjustment"));
  }
  expect(sourceRow("share")).not.toEqual(sourceRow("adjustment"));
});
