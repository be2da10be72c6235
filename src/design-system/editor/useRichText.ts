import { useEffect, useRef, useState } from "react";
import { isHtmlEmpty } from "../../core/values/htmlTexts.ts";
import { createReports } from "../behaviour/createReports.ts";
import { useLateModule } from "../behaviour/useLateModule.ts";
import { useStableCallback } from "../behaviour/useStableCallback.ts";
import type { RichTextWriting } from "./openRichText.ts";
import type { RichText } from "./RichText.ts";

type RichTextOptions = {
  value: RichText | null | undefined;
  onChange: ((value: RichText) => void) | undefined;
  /** Also reports a text without letters that takes the place of another, such as a second empty line. */
  reportsBlanks?: boolean;
  onFocus?: () => void;
  readonly: boolean;
  placeholder: string;
  /** The id of the element that names the text; its placeholder does otherwise. */
  labelId?: string | undefined;
};

const loadWriting = () => import("./openRichText.ts");

/** Keeps the owner's value and a text that is being written in step, and never moves the cursor for it. */
export function useRichText(options: RichTextOptions) {
  const { value, readonly, placeholder, labelId } = options;
  const areaRef = useRef<HTMLDivElement>(null);
  const [writing, setWriting] = useState<RichTextWriting>();
  const { module, hasFailed, retry } = useLateModule(loadWriting);
  const [reports] = useState(() => createReports<RichText>());

  const report = useStableCallback((text: RichText) => {
    const known = reports.latest() ?? value ?? "";
    if (text === known || (!options.reportsBlanks && isHtmlEmpty(text) && isHtmlEmpty(known))) return;
    reports.add(text);
    options.onChange?.(text);
  });
  const reportFocus = useStableCallback(options.onFocus);
  const readPlaceholder = useStableCallback(() => placeholder);

  const open = useStableCallback(({ openRichText }: NonNullable<typeof module>) => {
    if (areaRef.current === null) return;
    const text = value ?? "";
    reports.add(text);
    return openRichText(areaRef.current, {
      text,
      readPlaceholder: () => readPlaceholder() ?? "",
      onWritten: report,
      onFocus: reportFocus,
    });
  });

  useEffect(() => {
    const opened = module && open(module);
    setWriting(opened);
    return () => opened?.editor.destroy();
  }, [module, open]);

  useEffect(() => {
    if (!writing) return;
    const text = value ?? "";
    if (reports.takeAnswer(text)) return;
    const { editor, replace } = writing;
    const written = editor.getHTML();
    // Whoever stands in an empty line stays there.
    if (text === written || (editor.isFocused && isHtmlEmpty(text) && isHtmlEmpty(written))) return;
    replace(text);
  }, [writing, value, reports]);

  useEffect(() => {
    writing?.editor.setOptions({
      editable: !readonly,
      editorProps: {
        attributes: {
          "aria-multiline": "true",
          "aria-readonly": String(readonly),
          ...(labelId ? { "aria-labelledby": labelId } : { "aria-label": placeholder }),
        },
      },
    });
  }, [writing, readonly, placeholder, labelId]);

  return { areaRef, editor: writing?.editor, hasFailed, retry };
}
