import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { Text } from "../typography/Text.tsx";
import { FrameRow } from "./FrameRow.tsx";

export function WithASidePanel() {
  const say = useSay();
  const [width, setWidth] = useState(320);
  return (
    <FrameRow
      style={{ width: "100%", height: 400 }}
      sidePanelWidth={width}
      onSidePanelResize={setWidth}
      sidePanel={<Text style={{ padding: 16 }}>{`${say("Help", "帮助", "Bantuan")}: ${width} px`}</Text>}
    >
      <Stack style={{ padding: 16 }}>
        <Text $preset="h3">{say("Calendar", "日历", "Kalendar")}</Text>
      </Stack>
    </FrameRow>
  );
}
