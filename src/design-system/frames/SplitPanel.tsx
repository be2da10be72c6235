import clsx from "clsx";
import {
  type CSSProperties,
  type ReactNode,
  useCallback,
  useEffect,
  useRef,
  useSyncExternalStore,
} from "react";
import { useLocalStorageState } from "../../core/storage/useLocalStorageState.ts";
import { SplitDivider } from "./SplitDivider.tsx";
import styles from "./SplitPanel.module.css";

export type SplitPanelProps = {
  leftPanel: ReactNode;
  rightPanel: ReactNode;
  /** The share of the width that the left panel gets, from 0 to 1. */
  defaultRatio?: number;
  /** In px. */
  minLeftWidth?: number;
  minRightWidth?: number;
  isLeftCollapsed?: boolean;
  isRightCollapsed?: boolean;
  /** Shown while both are collapsed. */
  emptyState?: ReactNode;
  isResizable?: boolean;
  onRatioChange?: (ratio: number) => void;
  className?: string;
  /** In windows narrower than this, in px, the panels stand one above the other. */
  mobileBreakpoint?: number;
  /** The device remembers the ratio under this name. */
  persistKey?: string;
};

/** Two panels side by side, with a divider between them that can be moved. */
export function SplitPanel(props: SplitPanelProps) {
  const { defaultRatio = 0.6, minLeftWidth = 200, minRightWidth = 200, mobileBreakpoint = 768 } = props;
  const { isLeftCollapsed = false, isRightCollapsed = false, isResizable = true, emptyState } = props;
  const containerRef = useRef<HTMLDivElement>(null);
  const [ratio, keepRatio] = useKeptRatio(props.persistKey, defaultRatio);
  const isStacked = useNarrowWindow(mobileBreakpoint);
  const hasOne = isLeftCollapsed || isRightCollapsed;
  const pane = (isCollapsed: boolean) =>
    clsx(styles.pane, hasOne && styles.whole, isCollapsed && styles.collapsed);
  return (
    <div
      ref={containerRef}
      className={clsx(styles.container, isStacked && styles.stacked, props.className)}
      style={
        {
          "--ratio": ratio,
          "--least-left": hasOne || isStacked ? 0 : fitWidth(minLeftWidth, minRightWidth),
          "--least-right": hasOne || isStacked ? 0 : fitWidth(minRightWidth, minLeftWidth),
        } as CSSProperties
      }
    >
      <div className={clsx(styles.left, pane(isLeftCollapsed))} inert={isLeftCollapsed}>
        <div className={styles.content}>{props.leftPanel}</div>
      </div>
      {!hasOne && !isStacked && (
        <SplitDivider
          containerRef={containerRef}
          ratio={ratio}
          keepRatio={keepRatio}
          isResizable={isResizable}
          minLeftWidth={minLeftWidth}
          minRightWidth={minRightWidth}
          onRatioChange={props.onRatioChange}
        />
      )}
      <div className={clsx(styles.right, pane(isRightCollapsed))} inert={isRightCollapsed}>
        <div className={styles.content}>{props.rightPanel}</div>
      </div>
      {isLeftCollapsed && isRightCollapsed && emptyState && <div className={styles.empty}>{emptyState}</div>}
    </div>
  );
}

/** Where there is no room for both least widths, each gives way in proportion. */
const fitWidth = (own: number, other: number) => `min(${own}px, ${(100 * own) / (own + other || 1)}%)`;

/** The share of the left panel, which the device remembers under a key. What is no share gives way to the default. */
function useKeptRatio(persistKey: string | undefined, defaultRatio: number) {
  const key = persistKey && `tessaro-split-${persistKey}`;
  const [stored, keepRatio] = useLocalStorageState<unknown>(key, defaultRatio);
  const ratio = typeof stored === "number" && stored >= 0 && stored <= 1 ? stored : defaultRatio;
  useEffect(() => keepRatio(ratio), [ratio, keepRatio]);
  return [ratio, keepRatio] as const;
}

/** Whether the window is narrower than this, in px. */
function useNarrowWindow(width: number): boolean {
  const subscribe = useCallback((onResize: () => void) => {
    window.addEventListener("resize", onResize);
    return () => window.removeEventListener("resize", onResize);
  }, []);
  return useSyncExternalStore(subscribe, () => window.innerWidth < width);
}
