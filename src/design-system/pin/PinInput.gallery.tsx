/*
 * Shows the code input in four states: digits only, letters with a description, a wrong code, and
 * disabled. No `onChange` is given, so what is typed stays inside each input.
 */
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { PinInput } from "./PinInput.tsx";

export function Codes() {
  const say = useSay();
  // Each input focuses its first box as it mounts, in order. The focus ends in the till code,
  // since disabled boxes cannot take it.
  return (
    <Stack style={{ maxWidth: 400 }}>
      <PinInput length={6} label={say("Verification code", "验证码", "Kod pengesahan")} />
      <PinInput
        length={6}
        hasLetters
        label={say("Join code", "加入代码", "Kod sertai")}
        description={say(
          "Letters and digits, from your manager's e-mail.",
          "字母和数字，请查看经理的电子邮件。",
          "Huruf dan angka, daripada e-mel pengurus anda.",
        )}
      />
      <PinInput
        length={4}
        label={say("Till code", "收银密码", "Kod juruwang")}
        errorMessage={say("This code is wrong.", "代码不正确。", "Kod ini salah.")}
      />
      <PinInput length={4} isDisabled />
    </Stack>
  );
}
