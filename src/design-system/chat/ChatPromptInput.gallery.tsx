import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Icon } from "../icons/Icon.tsx";
import { Stack } from "../layout/Stack.tsx";
import { drawPicture } from "../media/drawPicture.ts";
import { Avatar } from "./Avatar.tsx";
import { ChatPromptInput } from "./ChatPromptInput.tsx";
import type { PromptAttachment } from "./PromptAttachment.ts";
import { PromptChips } from "./PromptChips.tsx";

export function WithPrompts() {
  const say = useSay();
  const [text, setText] = useState("");
  const prompts = [
    say("How do I add a customer?", "怎么添加顾客？", "Bagaimana menambah pelanggan?"),
    say("How do I create a package?", "怎么创建配套？", "Bagaimana mencipta pakej?"),
    say("How do I export a report?", "怎么导出报表？", "Bagaimana mengeksport laporan?"),
    say("How do I void a sale?", "怎么作废一笔销售？", "Bagaimana membatalkan jualan?"),
  ].map((label) => ({ id: label, label }));
  return (
    <Stack style={{ width: 420, maxWidth: "100%" }}>
      <PromptChips
        title={say("Often asked", "常见问题", "Sering ditanya")}
        prompts={prompts}
        maxVisible={3}
        onPromptClick={({ label }) => setText(label)}
      />
      <ChatPromptInput value={text} onChange={setText} onSubmit={() => setText("")} maxLength={200} />
      <PromptChips
        variant="buttons"
        prompts={prompts
          .slice(0, 2)
          .map((prompt) => ({ ...prompt, icon: <Icon iconName="ai" size="small" /> }))}
        onPromptClick={({ label }) => setText(label)}
      />
    </Stack>
  );
}

export function WithAttachments() {
  const say = useSay();
  const [text, setText] = useState("");
  const [attachments, setAttachments] = useState<PromptAttachment[]>(() => [
    describe("haircut.png", "image", drawPicture("Bob", 330)),
    describe("price-list-for-the-new-year.pdf", "file"),
  ]);
  return (
    <Stack style={{ width: 420, maxWidth: "100%" }}>
      <ChatPromptInput
        value={text}
        onChange={setText}
        onSubmit={() => setText("")}
        allowAttachments
        attachments={attachments}
        onAttachmentsChange={setAttachments}
        disclaimer={say("Up to 10 MB a file", "每个文件最多 10 MB", "Sehingga 10 MB setiap fail")}
      />
      <ChatPromptInput value="" onChange={() => {}} onSubmit={() => {}} disabled allowAttachments />
    </Stack>
  );
}

export function Avatars() {
  return (
    <Stack $direction="horizontal" $align>
      <Avatar type="ai" size="small" />
      <Avatar type="ai" />
      <Avatar name="Grace Lim" />
      <Avatar name="Grace" size="large" />
      <Avatar />
      <Avatar src={drawPicture("Mei", 20)} name="Mei" size="large" />
    </Stack>
  );
}

const describe = (name: string, type: PromptAttachment["type"], previewUrl?: string): PromptAttachment => ({
  id: name,
  name,
  type,
  file: new File([], name),
  ...(previewUrl && { previewUrl }),
});
