/** A file that a night needs, held in memory once it has been fetched, so that no network is needed for it again. */
export function keptFile(remote: () => string) {
  let local: string | null = null;
  return {
    address: () => local ?? remote(),
    async keep(): Promise<void> {
      if (local) return;
      const reply = await fetch(remote());
      if (!reply.ok) throw new Error(`The server answered ${reply.status}.`);
      local = URL.createObjectURL(await reply.blob());
    },
  };
}
