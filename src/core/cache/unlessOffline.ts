import { onlineManager } from "@tanstack/react-query";

/** For work that needs the answer of a read. Without a network the read waits for one, and this fails at once. */
export async function unlessOffline<Answer>(read: Promise<Answer>): Promise<Answer> {
  let stop = () => {};
  const offline = new Promise<never>((_, reject) => {
    const look = (isOnline: boolean) => isOnline || reject(new TypeError("There is no network"));
    stop = onlineManager.subscribe(look);
    look(onlineManager.isOnline());
  });
  return Promise.race([read, offline]).finally(stop);
}
