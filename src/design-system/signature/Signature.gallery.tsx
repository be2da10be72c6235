/*
 * Shows the signature components in their different states. `Pads` keeps the signatures in local
 * state, so what is drawn comes back to the pad as its value, while `Images` shows one fixed
 * drawing in several layouts.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { SignatureImage } from "./SignatureImage.tsx";
import { SignaturePad } from "./SignaturePad.tsx";

/**
 * The markup is percent-encoded because its quotes, spaces and angle brackets don't belong in an
 * address as they are.
 */
const SIGNATURE = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="400" height="200" fill="none" stroke="black" stroke-width="3"><path d="M60 120c20-90 50-90 40-10s40-40 50-20-10 40 10 30 30-60 40-40 0 40 20 30 30-50 50-40 10 50 70 10"/></svg>',
)}`;

export function Pads() {
  const say = useSay();
  const [signature, setSignature] = useState("");
  // Starts with a drawing, so this pad begins with its clear button, where the empty one above
  // begins with the cover to tap.
  const [stored, setStored] = useState(SIGNATURE);
  const label = say("Customer signature", "顾客签名", "Tandatangan pelanggan");
  // The third pad has neither `value` nor `onChange`: its value stays an empty text, and strokes
  // live in the pad alone.
  return (
    <Stack style={{ maxWidth: 500 }}>
      <SignaturePad label={label} optional value={signature} onChange={setSignature} />
      <SignaturePad label={label} value={stored} onChange={setStored} />
      <SignaturePad
        label={label}
        height={120}
        isInvalid
        errorMessage={say("Please sign here.", "请在此签名。", "Sila tandatangan di sini.")}
      />
    </Stack>
  );
}

export function Images() {
  return (
    <Stack>
      <SignatureImage signatureDataUrl={SIGNATURE} caption="Tan Mei Ling" showCaptionBorder />
      <SignatureImage signatureDataUrl={SIGNATURE} align="left" maxHeight="60px" />
      <SignatureImage signatureDataUrl={SIGNATURE} align="right" caption="Tan Mei Ling" />
    </Stack>
  );
}
