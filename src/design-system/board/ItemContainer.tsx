import clsx from "clsx";
import { type CSSProperties, type ReactNode, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useStableCallback } from "../behaviour/useStableCallback.ts";
import styles from "./board.module.css";
import { BoardItemContext, type BoardTools, type ItemTransform, type ItemView } from "./boardContexts.ts";
import type { BoardItemModel } from "./grid/BoardItemModel.ts";

export interface ItemContainerProps {
  item: BoardItemModel;
  placed?: boolean;
  /** An item of the palette that stands on the board while the keyboard inserts it. */
  acquired?: boolean;
  /** Some operation is under way on the board. */
  inTransition?: boolean;
  transform?: ItemTransform | undefined;
  tools?: BoardTools | undefined;
  children: (hasDropTarget: boolean) => ReactNode;
}

/** Shows an item of the board or the palette where an operation wants it. Its handles do the dragging: `useItemDrag`. */
export function ItemContainer(props: ItemContainerProps) {
  const { item, placed = false, acquired = false, inTransition, transform, tools, children } = props;
  const containerRef = useRef<HTMLDivElement>(null);
  const [view, setView] = useState<ItemView>();
  const isHidden = view?.isHidden === true;
  const isActive = acquired || (view !== undefined && !isHidden);
  const isCarried = view?.positionTransform !== undefined;

  // The widgets that only step aside are not drawn again.
  const content = useRef<ReactNode>(null);
  if (!inTransition || isActive) content.current = children(view?.hasDropTarget === true);

  // The browser's top layer follows the window whatever stands around the board, and the widget keeps its state.
  useLayoutEffect(() => {
    const container = containerRef.current;
    if (!isCarried || !container?.showPopover) return;
    container.popover = "manual";
    container.showPopover();
    return () => container.removeAttribute("popover");
  }, [isCarried]);

  const renderOverDropTarget = useStableCallback(() => children(true));
  const context = useMemo(
    () => ({
      item,
      containerRef,
      placed,
      acquired,
      isActive,
      isHidden,
      tools,
      setView,
      renderOverDropTarget,
    }),
    [item, placed, acquired, isActive, isHidden, tools, renderOverDropTarget],
  );
  return (
    <div
      ref={containerRef}
      data-item-id={item.id}
      hidden={isHidden || transform?.type === "remove"}
      className={clsx(
        styles.container,
        inTransition && styles.gliding,
        transform && styles.shifted,
        isActive && styles.active,
        view?.sizeTransform && styles.held,
        isCarried && styles.carried,
      )}
      style={place(view, transform)}
    >
      <BoardItemContext value={context}>{content.current}</BoardItemContext>
    </div>
  );
}

function place(view: ItemView | undefined, transform: ItemTransform | undefined): CSSProperties | undefined {
  if (view?.sizeTransform) {
    const { sizeTransform, positionTransform: at } = view;
    return { ...sizeTransform, translate: at && `${at.x}px ${at.y}px` };
  }
  if (transform?.type !== "move") return undefined;
  const { x, y, width, height } = transform;
  return { width, height, transform: `translate3d(${Math.round(x)}px, ${Math.round(y)}px, 0)` };
}
