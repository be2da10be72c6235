/*
 * Shows the text field in four situations: filled, empty, as a note with pictures, and only for
 * reading. The ones that can be edited hold their value in state and pass it straight back, as the
 * field expects of its owner. Sample texts are given in English, Chinese and Malay.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useSay } from "../gallery/useSay.ts";
import type { RichText } from "./RichText.ts";
import { RichTextField } from "./RichTextField.tsx";

export function Description() {
  const say = useSay();
  // Only the first drawing uses this text. After that the state holds what was written, even if
  // `say` gives another text. The sample has a heading, bold letters, a list and a rule.
  const [value, setValue] = useState<RichText>(
    say(
      "<h1>Balayage</h1><p>Hand-painted highlights, <strong>2 to 3 hours</strong>.</p><ul><li><p>Consultation</p></li><li><p>Colour and toner</p></li></ul><hr><p>Please arrive with dry hair.</p>",
      "<h1>手绘挑染</h1><p>手工挑染，<strong>约 2 至 3 小时</strong>。</p><ul><li><p>发质咨询</p></li><li><p>染色与调色</p></li></ul><hr><p>请保持头发干爽到店。</p>",
      "<h1>Balayage</h1><p>Serlahan warna lukisan tangan, <strong>2 hingga 3 jam</strong>.</p><ul><li><p>Konsultasi</p></li><li><p>Warna dan toner</p></li></ul><hr><p>Sila datang dengan rambut kering.</p>",
    ),
  );
  return <RichTextField label={say("Description", "描述", "Penerangan")} value={value} onChange={setValue} />;
}

export function Empty() {
  const say = useSay();
  // Without text from the start, so that the placeholder can be seen.
  const [value, setValue] = useState<RichText>("");
  return (
    <RichTextField
      label={say("Booking policy", "预约政策", "Dasar tempahan")}
      optional
      placeholder={say(
        "What customers should know before they book",
        "顾客预约前须知",
        "Perkara yang pelanggan perlu tahu sebelum menempah",
      )}
      value={value}
      onChange={setValue}
    />
  );
}

export function Note() {
  const { t } = useTranslation();
  // Null keeps the note closed; going into it makes this "" and brings the toolbar.
  const [value, setValue] = useState<RichText | null>(null);
  const [files, setFiles] = useState<File[]>([]);
  // One stored picture is there at once, while `files` fills only through the dialog.
  const [existingFiles, setExistingFiles] = useState(["/sharing-card.png"]);
  return (
    <RichTextField
      variant="comment"
      placeholder={t("AddNotesHere")}
      value={value}
      onChange={setValue}
      files={files}
      onFilesChanged={setFiles}
      existingFiles={existingFiles}
      onExistingFilesChanged={setExistingFiles}
    />
  );
}

export function ReadOnly() {
  const say = useSay();
  // The value is fixed and no `onChange` is given, as nothing can be written.
  return (
    <RichTextField
      readonly
      label={say("Message", "信息", "Mesej")}
      value={say(
        "<p>Hi Mei, see you <em>tomorrow</em>!</p>",
        "<p>Mei，<em>明天</em>见！</p>",
        "<p>Hai Mei, jumpa <em>esok</em>!</p>",
      )}
    />
  );
}
