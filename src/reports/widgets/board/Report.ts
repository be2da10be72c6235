import type { ReactNode } from "react";
import type { WidgetRegistry } from "../../../design-system/board/boardWidgets.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import type { ReportPdf } from "../../records/ReportPdf.ts";
import type { ReportReading } from "../../records/ReportReading.ts";

/** What a report tells the page that shows it. */
export interface Report {
  reading: ReportReading;
  /** What else to know about the figures, above them. */
  note?: string | undefined;
  /** All that can stand on the board now, in the palette's order. */
  widgets: WidgetRegistry;
  pdf?: ReportPdfFile;
  /** Stand in the menu, below the PDF. */
  menuItems?: readonly MenuItem[];
  /** Stand beside the menu. */
  buttons?: ReactNode;
  /** The text key of what to do after a failure. */
  failureAdvice?: string;
}

export interface ReportPdfFile {
  fileName: string;
  dialogTitle: string;
  /** Called on the press; never without an answer. */
  describe: () => ReportPdf | Promise<ReportPdf>;
}
