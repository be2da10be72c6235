/*
 * Shows an `ActionDock` driven by one boolean. The button on the page and both actions share the
 * same toggle, so Cancel and Save each send the dock away and the page's button brings it back.
 */
import { useState } from "react";
import { Button } from "../buttons/Button.tsx";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { useSay } from "../gallery/useSay.ts";
import { ActionDock } from "./ActionDock.tsx";

export function UnsavedChanges() {
  const say = useSay();
  // Only the flag changes; the dock is rendered in both states, as it has to outlast `isVisible`
  // to play its leaving.
  const [isVisible, setVisible] = useState(true);
  const toggle = () => setVisible(!isVisible);
  return (
    <div style={{ position: "relative", height: 250 }}>
      <Button onPress={toggle}>{say("Change something", "修改内容", "Ubah sesuatu")}</Button>
      <ActionDock
        isVisible={isVisible}
        actions={
          <>
            <Button $size="small" onPress={toggle}>
              {say("Cancel", "取消", "Batal")}
            </Button>
            <SolidButton $size="small" onPress={toggle}>
              {say("Save", "保存", "Simpan")}
            </SolidButton>
          </>
        }
      >
        {say("Unsaved changes", "尚未保存的更改", "Perubahan belum disimpan")}
      </ActionDock>
    </div>
  );
}
