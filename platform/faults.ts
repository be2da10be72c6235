// Trouble on request: any call can be refused, delayed, cut off, or lose its answer on the way back.
import { createRandom } from "./seed/createRandom.ts";

const FAULT_KINDS = ["refuse", "delay", "drop", "cut"] as const;

export interface Fault {
  /** A part of the address, or an identity call such as "InitiateAuth"; an empty text hits every call. */
  path: string;
  method?: string;
  /**
   * refuse: answers with `status` and does nothing.
   * delay: works after `milliseconds`.
   * drop: does the work, then the connection breaks before anything is answered.
   * cut: does the work, and the connection breaks in the middle of the answer.
   */
  kind: (typeof FAULT_KINDS)[number];
  status?: number;
  body?: unknown;
  milliseconds?: number;
  /** How many calls it hits; without a number it stays until it is lifted. */
  times?: number;
}

/** Undefined for anything else: a misspelt fault would leave a test without its trouble. */
export function readFault(input: unknown): Fault | undefined {
  const { path, kind } = Object(input) as Partial<Fault>;
  const isFault = typeof path === "string" && kind !== undefined && FAULT_KINDS.includes(kind);
  return isFault ? (input as Fault) : undefined;
}

export interface FaultSwitch {
  add(fault: Fault): void;
  /** Breaks this share of all writes, from 0 to 1: the same ones in the same way for the same seed. */
  scatter(seed: string, share: number): void;
  lift(): void;
  list(): Fault[];
  /** The fault that this call runs into, which is thereby used once. */
  take(method: string, path: string): Fault | undefined;
}

export function createFaultSwitch(): FaultSwitch {
  let faults: Fault[] = [];
  let findScattered: FaultSwitch["take"] | undefined;
  return {
    add: (fault) => void faults.push({ ...fault }),
    scatter(seed, share) {
      findScattered = scatterFaults(seed, share);
    },
    lift() {
      faults = [];
      findScattered = undefined;
    },
    list: () => faults,
    take(method, path) {
      const fault = faults.find(
        (candidate) => path.includes(candidate.path) && (candidate.method ?? method) === method,
      );
      if (fault?.times !== undefined) {
        fault.times -= 1;
        if (fault.times <= 0) faults = faults.filter((other) => other !== fault);
      }
      return fault ?? findScattered?.(method, path);
    },
  };
}

function scatterFaults(seed: string, share: number): FaultSwitch["take"] {
  const counts = new Map<string, number>();
  return (method, path) => {
    // What is sent by POST mostly reads.
    if (!["PUT", "PATCH", "DELETE"].includes(method)) return undefined;
    // A record that is made on the way has another id each time.
    const call = `${method} ${path.replace(/[^/]*\d[^/]*/g, "*")}`;
    const count = (counts.get(call) ?? 0) + 1;
    counts.set(call, count);
    const random = createRandom(`${seed} ${call} ${count}`);
    return random.chance(share) ? { path, kind: random.pick(["refuse", "drop", "cut"]) } : undefined;
  };
}

/** Answered in place of a response: the connection breaks without one. */
export const CONNECTION_LOST = Symbol("connection lost");

export async function runWithFault(
  fault: Fault | undefined,
  work: () => Promise<Response>,
): Promise<Response | typeof CONNECTION_LOST> {
  if (fault === undefined) return work();
  if (fault.kind === "refuse") {
    return Response.json(fault.body ?? { message: "Refused on request" }, { status: fault.status ?? 500 });
  }
  if (fault.kind === "delay") {
    await new Promise((resolve) => setTimeout(resolve, fault.milliseconds ?? 5000));
    return work();
  }
  const response = await work();
  return fault.kind === "drop" ? CONNECTION_LOST : cutInHalf(response);
}

async function cutInHalf(response: Response): Promise<Response> {
  // An answer without a body has no middle, so it is given one.
  const isEmpty = response.body === null;
  const whole = isEmpty ? new TextEncoder().encode("null") : new Uint8Array(await response.arrayBuffer());
  const half = new ReadableStream({
    start: (controller) => controller.enqueue(whole.subarray(0, Math.ceil(whole.length / 2))),
    pull: (controller) => controller.error(new Error("Cut off on request")),
  });
  return new Response(half, { status: isEmpty ? 200 : response.status, headers: response.headers });
}
