/*
 * Shows the ways to display a document: a viewer that pans and zooms, one that fits the width, and
 * single pages of a PDF. The first two share `Receipt`, which is ordinary markup of a fixed size.
 * The third reads a file that `writePdf` makes as the module loads.
 */
import { useState } from "react";
import { Badge } from "../badges/Badge.tsx";
import { Button } from "../buttons/Button.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { Text } from "../typography/Text.tsx";
import { DocumentViewer } from "./DocumentViewer.tsx";
import { FitToWidthDocumentViewer } from "./FitToWidthDocumentViewer.tsx";
import { PdfPage } from "./PdfPage.tsx";
import { writePdf } from "./writePdf.ts";

/**
 * Each inner array becomes a page, so this file has two. It is made once, outside the component,
 * because a new address on each render would be another document to `PdfPage`.
 */
const CONSENT_FORM = writePdf([
  [
    "Lumiere Salon, Bangsar",
    "Consent to a chemical hair treatment",
    "",
    "I have told my stylist of any allergy and of earlier treatments.",
    "I have had a patch test at least 48 hours ago.",
    "",
    "Name:",
    "Signature:",
  ],
  ["Care at home", "Do not wash your hair for two days.", "Use a shampoo without sulphates."],
]);

/**
 * The viewer fills its parent, so the box has to give it a height. The screen picks the first
 * scale: the receipt's 794 px become about 476 at 0.6, or 238 at 0.3.
 */
export function Viewer() {
  return (
    <div style={{ height: 500 }}>
      <DocumentViewer otherControls={<Badge label="A4" />}>
        <Receipt />
      </DocumentViewer>
    </div>
  );
}

/**
 * The box is at most 420 px wide, so the receipt is drawn at no more than 420 / 794, about 0.53.
 */
export function FittedToTheWidth() {
  return (
    <div style={{ maxWidth: 420, height: 400 }}>
      <FitToWidthDocumentViewer otherControls={<Badge label="A4" />} onExpand={() => {}}>
        <Receipt />
      </FitToWidthDocumentViewer>
    </div>
  );
}

export function PagesOfAFile() {
  const say = useSay();
  // Counts from 1. The remainder makes the pages go round: of two pages, 1 leads to 2, and 2 leads
  // back to 1.
  const [pageNumber, setPageNumber] = useState(1);
  const [pageCount, setPageCount] = useState(0);
  return (
    <Stack style={{ overflow: "auto", padding: 1 }}>
      <PdfPage
        address={CONSENT_FORM}
        pageNumber={pageNumber}
        scale={0.6}
        onLoaded={(document) => setPageCount(document.pageCount)}
      />
      <Stack $direction="horizontal" style={{ alignItems: "center" }}>
        <Button $size="small" onPress={() => setPageNumber((pageNumber % pageCount) + 1)}>
          {say("Turn the page", "翻页", "Selak halaman")}
        </Button>
        <Text>
          {pageNumber} / {pageCount}
        </Text>
      </Stack>
    </Stack>
  );
}

function Receipt() {
  const say = useSay();
  // The names also serve as React keys, so they must differ from each other in every language.
  const lines = [
    [say("Cut and blow-dry", "剪发吹干", "Gunting dan sikat"), "RM 120.00"],
    [say("Full colour", "全头染发", "Warna penuh"), "RM 380.00"],
    [say("Total", "合计", "Jumlah"), "RM 500.00"],
  ];
  return (
    <Stack $size="S_400" style={{ width: 794, height: 1123, padding: 60, background: "white" }}>
      <Text $preset="h1" $colorTheme="dark">
        Lumière Salon
      </Text>
      {lines.map(([name, amount]) => (
        <Stack key={name} $direction="horizontal" style={{ justifyContent: "space-between" }}>
          <Text $preset="pLarge" $colorTheme="dark">
            {name}
          </Text>
          <Text $preset="pLarge" $colorTheme="dark">
            {amount}
          </Text>
        </Stack>
      ))}
    </Stack>
  );
}
