// Watches the page's memory, where the browser tells it, and reports when it grows without end.
import { logger } from "../../core/logging/logger.ts";

interface MemorySample {
  timestamp: number;
  heapUsedMB: number;
  heapTotalMB: number;
  domNodes: number;
  /**
   * Counted from the opening of the page by performance.now, so a changed device clock does not
   * bend the growth rate.
   */
  sessionDurationMin: number;
}

const SAMPLE_INTERVAL_MS = 30_000;
/**
 * At 30 seconds apart, 100 samples span 49.5 minutes. After that the oldest fall out, and the
 * first sample that others are compared with moves along.
 */
const MAX_SAMPLES = 100;
const ALERT_THRESHOLD_MB = 150;
const GROWTH_ALERT_PERCENT = 50;
const LEAK_GROWTH_PER_MIN_MB = 2;

/**
 * The sample taken at the start counts too, so 3 are there after one minute, 5 after two and 11
 * after five.
 */
const FEWEST_SAMPLES = { highMemory: 3, trend: 5, leak: 11 };

let samples: MemorySample[] = [];
let timer: ReturnType<typeof setInterval> | undefined;
/** Each is reported once in the life of a page. */
const reported = { highMemory: false, leak: false };

/** Also on the window, for whoever looks into a slow page from its console. */
export const memoryMonitor = { start, stop, getCurrentMetrics, getTrend, debug };

function start(): void {
  Object.assign(window, { __memoryMonitor: memoryMonitor });
  // A second start changes nothing while the timer runs, and a browser that does not tell its
  // memory gets no timer at all.
  if (timer !== undefined || readHeap() === undefined) return;
  takeSample();
  timer = setInterval(() => {
    takeSample();
    analyse();
  }, SAMPLE_INTERVAL_MS);
  // Adding the same function again after a restart does not register it twice.
  window.addEventListener("pagehide", summarise, { once: true });
}

/**
 * The samples and the pagehide listener stay, so a summary still comes after stopping. Clearing
 * the variable is what lets start run again.
 */
function stop(): void {
  clearInterval(timer);
  timer = undefined;
}

function getCurrentMetrics(): MemorySample | null {
  const heap = readHeap();
  if (heap === undefined) return null;
  return {
    timestamp: Date.now(),
    heapUsedMB: heap.usedJSHeapSize / 1_048_576,
    heapTotalMB: heap.totalJSHeapSize / 1_048_576,
    domNodes: document.getElementsByTagName("*").length,
    sessionDurationMin: performance.now() / 60_000,
  };
}

function getTrend(): { growthPerMinute: number; isLeaking: boolean } {
  const [first, last] = [samples[0], samples.at(-1)];
  if (samples.length < FEWEST_SAMPLES.trend || !first || !last)
    return { growthPerMinute: 0, isLeaking: false };
  const minutes = last.sessionDurationMin - first.sessionDurationMin;
  // Looks only at the two ends of the window: from 100 MB to 160 MB in 5 minutes gives 12 MB per
  // minute. Without elapsed time the rate is 0 instead of a division by zero.
  const growthPerMinute = minutes > 0 ? (last.heapUsedMB - first.heapUsedMB) / minutes : 0;
  return { growthPerMinute, isLeaking: growthPerMinute > LEAK_GROWTH_PER_MIN_MB };
}

function debug(): void {
  console.log({ now: getCurrentMetrics(), trend: getTrend(), samples: samples.length, reported });
}

function takeSample() {
  const sample = getCurrentMetrics();
  if (sample !== null) samples = [...samples, sample].slice(-MAX_SAMPLES);
}

function analyse() {
  const [first, last] = [samples[0], samples.at(-1)];
  if (samples.length < FEWEST_SAMPLES.highMemory || !first || !last) return;
  const { domNodes, sessionDurationMin } = last;
  const circumstances = { domNodes, sessionDurationMin: sessionDurationMin.toFixed(1) };

  if (last.heapUsedMB > ALERT_THRESHOLD_MB && !reported.highMemory) {
    reported.highMemory = true;
    logger.warn("High memory usage detected", {
      tags: { alert_type: "memory_high", current_path: location.pathname },
      extra: {
        heapUsedMB: last.heapUsedMB.toFixed(1),
        heapTotalMB: last.heapTotalMB.toFixed(1),
        ...circumstances,
      },
    });
  }

  if (samples.length < FEWEST_SAMPLES.leak || reported.leak) return;
  const growthPercent = ((last.heapUsedMB - first.heapUsedMB) / first.heapUsedMB) * 100;
  const { growthPerMinute, isLeaking } = getTrend();
  // Either sign is enough: 100 MB grown to 151 MB is 51 percent and counts even if slow, while
  // more than 2 MB per minute counts whatever the percentage.
  if (growthPercent <= GROWTH_ALERT_PERCENT && !isLeaking) return;
  reported.leak = true;
  logger.error("Potential memory leak detected", {
    tags: { alert_type: "memory_leak", current_path: location.pathname },
    extra: {
      initialHeapMB: first.heapUsedMB.toFixed(1),
      currentHeapMB: last.heapUsedMB.toFixed(1),
      growthPercent: growthPercent.toFixed(1),
      growthPerMinuteMB: growthPerMinute.toFixed(2),
      sampleCount: samples.length,
      ...circumstances,
    },
  });
}

function summarise() {
  const [first, last] = [samples[0], samples.at(-1)];
  // A single sample has nothing to be compared with.
  if (samples.length < 2 || !first || !last) return;
  const peak = Math.max(...samples.map(({ heapUsedMB }) => heapUsedMB));
  const [from, to, most, minutes] = [first.heapUsedMB, last.heapUsedMB, peak, last.sessionDurationMin].map(
    (value) => value.toFixed(0),
  );
  logger.track("memory", `Session: ${from}→${to}MB, peak ${most}MB, ${minutes}min`);
}

interface Heap {
  usedJSHeapSize: number;
  totalJSHeapSize: number;
}

/**
 * Chromium's own addition to performance, missing from the standard types and undefined in other
 * browsers.
 */
const readHeap = () => (performance as { memory?: Heap }).memory;
