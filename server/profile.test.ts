import { testServer } from "@/testing/testServer";

import { addAccount } from "./world";

test.each([
  ["Mina2", undefined],
  ["陽菜", undefined],
  ["a", 400],
  ["a b", 400],
  ["\u3164\u3164", 400],
  ["Mina\u200b", 400],
])("the nickname %j is answered with %s", async (nickname, status) => {
  const { world, ask } = testServer();
  expect((await ask(addAccount(world, {}), "PATCH /me/nickname", { nickname })).status).toBe(status);
});
