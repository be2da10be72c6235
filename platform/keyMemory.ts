// A call that arrives again under the same Idempotency-Key gets the first one's answer, and is not done again.

const KEPT_SECONDS = 300;

interface KeptAnswer {
  since: number;
  answer: Promise<{ body: string; status: number; headers: Headers }>;
}

/** `key` has to name the caller as well. A repeat of a call that is still running waits for it. */
export function createKeyMemory(now: () => number) {
  const kept = new Map<string, KeptAnswer>();

  return async function answerOnce(key: string, work: () => Promise<Response>): Promise<Response> {
    // The oldest come first.
    for (const [old, { since }] of kept) {
      if (now() - since <= KEPT_SECONDS) break;
      kept.delete(old);
    }
    const entry = kept.get(key) ?? { since: now(), answer: work().then(readWhole) };
    kept.set(key, entry);
    const { body, ...head } = await entry.answer;
    return new Response(body || null, head);
  };
}

const readWhole = async (response: Response) => ({
  body: await response.text(),
  status: response.status,
  headers: response.headers,
});
