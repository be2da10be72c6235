/*
 * Shows the file components in their different states, with sample words in three languages
 * through `say`. Where an example should react to a choice, a `useState` holds the file and feeds
 * it back as a prop. Others have fixed props and stand still, to show one state such as an error
 * or a draft.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { DocumentUploader } from "./DocumentUploader.tsx";
import { FileDropzone } from "./FileDropzone.tsx";
import { FileInput } from "./FileInput.tsx";
import { FillableField } from "./FillableField.tsx";
import { ImageUploader } from "./ImageUploader.tsx";

/**
 * The `xmlns` is needed, since a browser does not draw an SVG file in an `img` without it.
 */
const BLUE =
  '<svg xmlns="http://www.w3.org/2000/svg" width="300" height="200"><rect width="300" height="200" fill="teal"/></svg>';
/**
 * The type has to be given, as a `File` does not derive it from its name. Without it
 * `DocumentUploader` would show the document icon instead of the picture.
 */
const createPicture = (name: string) => new File([BLUE], name, { type: "image/svg+xml" });

/**
 * The second field has a name but no `File`, as a stored file would, and the third shows the
 * placeholder beside an error.
 */
export function FileInputs() {
  const say = useSay();
  const [file, setFile] = useState<File | null>(null);
  const label = say("Template file", "模板文件", "Fail templat");
  return (
    <Stack style={{ maxWidth: 400 }}>
      <FileInput
        label={label}
        optional
        value={file}
        onChange={setFile}
        accept="application/pdf"
        description={say("A PDF of up to 5 MB", "PDF 文件，最大 5 MB", "PDF sehingga 5 MB")}
      />
      <FileInput label={label} fileName="consent-form-for-hair-colour-and-keratin-treatments-2025.pdf" />
      <FileInput label={label} errorMessage={say("Choose a file.", "请选择文件。", "Pilih fail.")} />
    </Stack>
  );
}

export function DocumentUploaders() {
  const say = useSay();
  const [file, setFile] = useState<File | null>(null);
  // Passing a function keeps later renders from making a new `File` just to throw it away.
  const [picture, setPicture] = useState<File | null>(() => createPicture("receipt.svg"));
  return (
    <Stack style={{ maxWidth: 500 }}>
      <DocumentUploader
        label={say("Customer list", "顾客名单", "Senarai pelanggan")}
        optional
        description={say(
          "CSV, one customer a line",
          "CSV 文件，每行一位顾客",
          "CSV, seorang pelanggan setiap baris",
        )}
        value={file}
        onChange={setFile}
      />
      <DocumentUploader accept="image/*" value={picture} onChange={setPicture} />
      <DocumentUploader value={new File(["a"], "customers-march.csv", { type: "text/csv" })} />
    </Stack>
  );
}

/**
 * The list starts with two pictures, so the filled look shows at once; removing both brings back
 * the empty one.
 */
export function Dropzones() {
  const say = useSay();
  const [files, setFiles] = useState<File[]>(() => [createPicture("1.svg"), createPicture("2.svg")]);
  return (
    <FileDropzone
      files={files}
      onChange={setFiles}
      acceptedExtension={["image/*"]}
      limitTxt={say("Up to 5 receipts", "最多 5 张收据", "Sehingga 5 resit")}
    />
  );
}

/**
 * The first tile starts as an invitation. The second shows a stored picture: removing it clears
 * `stored`, and the tile turns into an invitation. The gallery gets no `value`, as it keeps its
 * list itself in "multiple" mode.
 */
export function ImageUploaders() {
  const say = useSay();
  const [picture, setPicture] = useState<File | null>(null);
  const [stored, setStored] = useState<string | undefined>("/sharing-card.png");
  const words = {
    label: say("Add service image", "添加服务图片", "Tambah imej servis"),
    description: say("200px x 200px", "200px x 200px", "200px x 200px"),
  };
  return (
    <>
      <Stack $direction="horizontal" style={{ height: 200, maxWidth: 500 }}>
        <ImageUploader {...words} value={picture} onChange={setPicture} />
        <ImageUploader {...words} value={null} defaultValue={stored} onRemove={() => setStored(undefined)} />
      </Stack>
      <ImageUploader {...words} mode="multiple" variant="gallery" />
    </>
  );
}

export function FillableFields() {
  const say = useSay();
  const label = say("Consent form", "同意书", "Borang persetujuan");
  // Does nothing, but has to be passed: without `onFillClick` an empty field is no button, and
  // without `onViewClick` a draft or completed one has no view button.
  const open = () => {};
  return (
    <Stack style={{ maxWidth: 400 }}>
      <FillableField label={label} onFillClick={open} />
      <FillableField label={label} status="draft" onViewClick={open} />
      <FillableField label={label} status="completed" onViewClick={open} $size="medium" />
      <FillableField
        label={label}
        readMode
        placeholder={say("Not filled in yet", "尚未填写", "Belum diisi")}
        onFillClick={open}
      />
    </Stack>
  );
}
