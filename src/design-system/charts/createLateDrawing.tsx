import type { ComponentType } from "react";
import { createLatePart } from "../behaviour/createLatePart.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";

/** The library that draws is large: it arrives when the first chart is shown. */
export const createLateDrawing = <Props extends object>(fetchDrawing: () => Promise<ComponentType<Props>>) =>
  createLatePart(fetchDrawing, <Skeleton style={{ height: "100%" }} />);
