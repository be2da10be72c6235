import clsx from "clsx";
import { type ComponentType, Fragment, memo, type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { loadOnDemand } from "../behaviour/loadOnDemand.tsx";
import { IconButton } from "../buttons/IconButton.tsx";
import { PartNotLoaded } from "../loader/PartNotLoaded.tsx";
import { MenuButton } from "../popovers/MenuButton.tsx";
import { Board, type BoardProps, LateBoardEditor } from "./Board.tsx";
import { BoardItem } from "./BoardItem.tsx";
import styles from "./board.module.css";
import { EditModeContext } from "./boardContexts.ts";
import type { BoardWidget, BoardWidgetData } from "./boardWidgets.ts";
import { useLongPress } from "./useLongPress.ts";

export interface WidgetBoardProps extends Omit<BoardProps<BoardWidgetData>, "renderItem"> {
  isEditable?: boolean;
  /** Without these two the board keeps the mode itself. */
  isEditMode?: boolean;
  onEditModeChange?: (isEditMode: boolean) => void;
  enableLongPressEdit?: boolean;
  /** The widgets that are not on the board. Without them there is no palette. */
  paletteItems?: readonly BoardWidget[];
  paletteOpen?: boolean;
  onPaletteOpenChange?: (isOpen: boolean) => void;
  onAddItem?: (id: string) => void;
  /** Widgets are added by a tap, not by dragging. */
  isMobile?: boolean;
  /** By their category without it. */
  groupBy?: (item: BoardWidget) => string;
  /** By the group's key; shown as they are. */
  groupLabels?: Readonly<Record<string, string>>;
  paletteEmptyContent?: ReactNode;
  className?: string | undefined;
}

const LatePalettePanel = loadOnDemand(async () => (await import("./palette/PalettePanel.tsx")).PalettePanel, {
  Failure: PartNotLoaded,
});

/** Fetches the code of the edit mode in idle time. For a page that has shown what it is there for. */
export function prepareBoardEditing(): void {
  LateBoardEditor.prepare();
  LatePalettePanel.prepare();
}

/** A board of widgets that a person may arrange, take away and add. */
export function WidgetBoard(props: WidgetBoardProps) {
  const { items, empty, isEditable = true, paletteItems, paletteOpen = false } = props;
  const [ownEditMode, setOwnEditMode] = useState(false);
  const { onEditModeChange = setOwnEditMode, onPaletteOpenChange = () => {} } = props;
  const isEditMode = isEditable && (props.isEditMode ?? ownEditMode);
  const mayBeginEditing = props.enableLongPressEdit && isEditable && !isEditMode;
  const longPress = useLongPress(mayBeginEditing ? () => onEditModeChange(true) : undefined);
  return (
    <EditModeContext value={isEditMode}>
      <div className={clsx(styles.boardWithPalette, props.className)} {...longPress}>
        <div className={styles.boardArea}>
          <Board
            items={items}
            renderItem={({ data }, { removeItem }) => <Widget data={data} onRemove={removeItem} />}
            onItemsChange={props.onItemsChange}
            empty={empty}
          />
        </div>
        {paletteItems && isEditMode && (
          <LatePalettePanel
            isOpen={paletteOpen}
            setOpen={onPaletteOpenChange}
            isMobile={props.isMobile}
            items={paletteItems}
            onAddItem={props.onAddItem}
            groupBy={props.groupBy}
            groupLabels={props.groupLabels}
            emptyContent={props.paletteEmptyContent}
          />
        )}
      </div>
    </EditModeContext>
  );
}

function Widget({ data, onRemove }: { data: BoardWidgetData; onRemove: () => void }) {
  const { t } = useTranslation();
  const { header, content, footer, provider: Provider = Fragment } = data;
  return (
    <Provider>
      <BoardItem
        label={t(data.title ?? "Widget")}
        borderless={data.borderless}
        header={header && <Piece of={header} />}
        footer={footer && <Piece of={footer} />}
        settings={
          <MenuButton
            minWidth={100}
            placement="bottom end"
            trigger={<IconButton iconName="more" aria-label={t("More")} extraTouchPadding />}
            items={[{ id: "remove", label: t("Remove"), onClick: onRemove }]}
          />
        }
      >
        {content && <Piece of={content} />}
      </BoardItem>
    </Provider>
  );
}

/** Nothing that happens to the board draws it again. */
const Piece = memo(({ of: Content }: { of: ComponentType }) => <Content />);
