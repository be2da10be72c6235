import type { ComponentType } from "react";
import { loadOnDemand } from "../behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../loader/PartNotLoaded.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";

/** The library that draws is large: it arrives when the first chart is shown. */
export const createLateDrawing = <Props extends object>(fetchDrawing: () => Promise<ComponentType<Props>>) =>
  loadOnDemand(fetchDrawing, { fallback: <Skeleton style={{ height: "100%" }} />, Failure: PartNotLoaded });
