// Runs that are started side by side, also from other clones, share the machine's cores and wait their turn.
import { mkdirSync } from "node:fs";
import { availableParallelism, tmpdir, userInfo } from "node:os";
import { join } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { setTimeout } from "node:timers/promises";

export const CORES = availableParallelism();
const LOCKS = join(tmpdir(), `orvella-cores-${userInfo().uid}`);

interface Cores {
  count: number;
  /** The end of the program does this too. */
  giveBack(): void;
}

/** Waits until `least` cores are free, and takes up to `most`. */
export async function takeCores(least: number, most = least, folder = LOCKS): Promise<Cores> {
  mkdirSync(folder, { recursive: true });
  // One run at a time collects, or two would each wait for what the other holds.
  let turn = tryLock(join(folder, "turn"));
  while (turn === undefined) {
    await setTimeout(100);
    turn = tryLock(join(folder, "turn"));
  }
  const held: DatabaseSync[] = [];
  for (;;) {
    for (let core = 0; core < CORES && held.length < most; core++) {
      const lock = tryLock(join(folder, String(core)));
      if (lock !== undefined) held.push(lock);
    }
    if (held.length >= Math.min(least, CORES)) break;
    await setTimeout(100);
  }
  turn.close();
  const giveBack = () => {
    for (const lock of held.splice(0)) lock.close();
  };
  // Also keeps the locks from being collected as garbage.
  process.once("exit", giveBack);
  return { count: held.length, giveBack };
}

/** A database file serves as the lock, because the system releases it even when its holder is killed. */
function tryLock(file: string): DatabaseSync | undefined {
  const lock = new DatabaseSync(file);
  try {
    lock.exec("BEGIN IMMEDIATE");
    return lock;
  } catch {
    lock.close();
    return undefined;
  }
}
