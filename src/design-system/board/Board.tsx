/*
 * Draws the items on a measured grid and lays the state of a running operation over them. The
 * editor is mounted beside the grid in edit mode only and reports back through two setters: one
 * for the tools that the items get, one for the operation that is under way. While there is an
 * operation, its items and columns take the place of the given ones. A finished change leaves
 * through `onItemsChange` and returns as new `items`.
 */
import { type ReactNode, useContext, useMemo, useState } from "react";
import { loadOnDemand } from "../behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../loader/PartNotLoaded.tsx";
import styles from "./board.module.css";
import {
  type BoardOperation,
  type BoardTools,
  EditModeContext,
  type ItemsChangeEvent,
  type TitledData,
} from "./boardContexts.ts";
import type { BoardEditorProps } from "./editing/BoardEditor.tsx";
import { BoardGrid } from "./grid/BoardGrid.tsx";
import type { BoardItemModel } from "./grid/BoardItemModel.ts";
import { createItemsLayout } from "./grid/boardLayouts.ts";
import { useBoardColumnCount } from "./grid/useContainerQuery.ts";
import { ItemContainer } from "./ItemContainer.tsx";

export interface BoardProps<Data> {
  items: readonly BoardItemModel<Data>[];
  /**
   * `removeItem` does nothing as long as the editor has not handed over its tools.
   */
  renderItem: (item: BoardItemModel<Data>, actions: { removeItem: () => void }) => ReactNode;
  /** The board stores nothing: its owner passes the new list back as `items`. */
  onItemsChange: (event: ItemsChangeEvent<Data>) => void;
  empty?: ReactNode;
}

export const LateBoardEditor = loadOnDemand(
  async () => (await import("./editing/BoardEditor.tsx")).BoardEditor,
  { Failure: PartNotLoaded },
);

/** Shows widgets on the grid. All that changes them stands beside them in edit mode, so that they stay as they are. */
export function Board<Data extends TitledData>(props: BoardProps<Data>) {
  const { renderItem, onItemsChange, empty } = props;
  const [measuredColumns, boardRef] = useBoardColumnCount();
  const [tools, setTools] = useState<BoardTools>();
  const [operation, setOperation] = useState<BoardOperation<Data>>();
  // Whatever the operation leaves undefined falls back to the props and the measured count. The
  // editor itself is given `props.items`, not this preview.
  const { items = props.items, columns = measuredColumns, acquired, placeholders } = operation ?? {};
  // The layout stays the same object until the items or the columns change, however often an
  // operation updates its transforms.
  const layout = useMemo(() => createItemsLayout(items, columns), [items, columns]);
  // A late component forgets that it takes any data.
  const Editor = LateBoardEditor as unknown as (props: BoardEditorProps<Data>) => ReactNode;

  // The content is passed as a function, so that `ItemContainer` can skip it for widgets that
  // merely step aside. An acquired item brings its content along and is not drawn by `renderItem`.
  function drawItem(id: string) {
    const item = items.find((candidate) => candidate.id === id);
    if (item === undefined) return null;
    const isAcquired = id === acquired?.id;
    return (
      <ItemContainer
        item={item}
        placed={!isAcquired}
        acquired={isAcquired}
        inTransition={operation !== undefined}
        transform={operation?.transforms.get(id)}
        tools={tools}
      >
        {() =>
          isAcquired ? acquired.content : renderItem(item, { removeItem: () => tools?.removeItem(id) })
        }
      </ItemContainer>
    );
  }

  return (
    <div ref={boardRef} className={styles.board}>
      {useContext(EditModeContext) && (
        <Editor
          boardRef={boardRef}
          columns={columns}
          onItemsChange={onItemsChange}
          setTools={setTools}
          setOperation={setOperation}
          items={props.items}
        />
      )}
      {items.length === 0 && !placeholders && <div className={styles.empty}>{empty}</div>}
      {columns > 0 && (
        <BoardGrid layout={layout} background={placeholders}>
          {({ id }) => drawItem(id)}
        </BoardGrid>
      )}
    </div>
  );
}
