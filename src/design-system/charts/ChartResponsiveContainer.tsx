import type { KeyboardEventHandler, ReactNode } from "react";
import { ResponsiveContainer } from "recharts";

export type ChartResponsiveContainerProps = {
  onResize?: (width: number, height: number) => void;
  onKeyDown?: KeyboardEventHandler<HTMLDivElement>;
  /** A chart of the drawing library. */
  children: ReactNode;
};

/** Fills its container and tells the chart inside how large that is. */
export function ChartResponsiveContainer({ children, ...handlers }: ChartResponsiveContainerProps) {
  return (
    <ResponsiveContainer width="100%" height="100%" {...handlers}>
      {children}
    </ResponsiveContainer>
  );
}
