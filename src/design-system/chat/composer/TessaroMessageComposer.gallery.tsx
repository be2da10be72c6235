/*
 * Shows the message composer in two settings: a full one for writing to a customer, and one with
 * AI suggestions below a row of case tabs. The first keeps mode, attachments and the sent text in
 * state, so that its controls really respond. In the second the handlers do nothing and only the
 * looks matter.
 */
import { useState } from "react";
import { useSay } from "../../gallery/useSay.ts";
import { Stack } from "../../layout/Stack.tsx";
import { drawPicture } from "../../media/drawPicture.ts";
import type { ChatMode } from "./ChatModeToggle.tsx";
import type { ComposerAttachment } from "./ComposerAttachment.ts";
import { TessaroChatCaseTab } from "./TessaroChatCaseTab.tsx";
import { TessaroMessageComposer } from "./TessaroMessageComposer.tsx";

export function ToACustomer() {
  const say = useSay();
  const [mode, setMode] = useState<ChatMode>("customer");
  // Holds what onSend last delivered, shown in the output below the composer.
  const [sent, setSent] = useState("");
  // One attachment for each state of a tile: the photo has no status and counts as uploaded, the
  // film is still uploading, and the list has failed. The long name of the last shows how a tile
  // copes with little room.
  const [attachments, setAttachments] = useState<ComposerAttachment[]>([
    {
      id: "photo",
      file: { name: "colour-sample.jpg", size: 1536 },
      type: "image",
      previewUrl: drawPicture("Hue", 330),
    },
    { id: "film", file: { name: "before.mp4", size: 12_400_000 }, type: "video", status: "uploading" },
    {
      id: "list",
      file: { name: "price-list-for-the-new-year.pdf", size: 900 },
      type: "file",
      status: "failed",
    },
  ]);
  // Takes the status off every attachment, and one without a status counts as uploaded. The film
  // thus loses its spinner and the list its error.
  const finishUpload = () => setAttachments(attachments.map(({ status: _, ...attachment }) => attachment));
  // The two attachment options take different ways: "image" is a kind of file and opens the
  // picker, while "done" is not and only runs finishUpload.
  return (
    <Stack style={{ width: 480, maxWidth: "100%" }}>
      <TessaroMessageComposer
        mode={mode}
        onModeChange={setMode}
        replyTo={{
          senderName: "Mei Ling",
          textPreview: say(
            "Can I come an hour later?",
            "我可以晚一小时到吗？",
            "Boleh saya datang sejam lewat?",
          ),
        }}
        attachments={attachments}
        onRemoveAttachment={(id) => setAttachments(attachments.filter((attachment) => attachment.id !== id))}
        attachmentOptions={[
          { id: "image", label: say("Photo", "照片", "Foto"), iconName: "image" },
          { id: "done", label: say("Finish upload", "完成上传", "Selesai muat naik"), onClick: finishUpload },
        ]}
        showTemplateButton
        showDocumentButton
        showFormattingButton
        onSend={setSent}
      />
      <output>{sent}</output>
    </Stack>
  );
}

/**
 * The first tab has a subject; the second has none and shows the start of its id, "#8f14e45f",
 * with a count of 3. The first suggestion ends in "<3", a character that would need escaping in
 * HTML and has to appear as written. The last composer shows the disabled look.
 */
export function WithSuggestions() {
  const say = useSay();
  return (
    <Stack style={{ width: 480, maxWidth: "100%" }}>
      <div style={{ display: "flex" }}>
        <TessaroChatCaseTab
          isActive
          caseId="c1"
          subject={say("Late arrival", "迟到", "Lewat tiba")}
          onSelect={() => {}}
          onClose={() => {}}
        />
        <TessaroChatCaseTab caseId="8f14e45fceea" unreadCount={3} onSelect={() => {}} onClose={() => {}} />
      </div>
      <TessaroMessageComposer
        showAiButton
        aiSuggestions={[
          {
            id: "1",
            text: say("Of course, see you at 4 <3", "当然可以，4 点见 <3", "Boleh, jumpa pukul 4 <3"),
          },
          { id: "2", text: say("We are full then, sorry.", "抱歉，那时已满。", "Maaf, waktu itu penuh.") },
        ]}
        onSend={() => {}}
      />
      <TessaroMessageComposer isDisabled onSend={() => {}} />
    </Stack>
  );
}
