/*
 * Shows links in their variants, their sizes and within running text, one exported component for
 * each scene. Every scene gets its wording from `say`, which is called with the same phrase in
 * English, Chinese and Malay. The addresses are samples, partly fragments that stay on the page.
 */
import { Badge } from "../badges/Badge.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Icon } from "../icons/Icon.tsx";
import { Stack } from "../layout/Stack.tsx";
import { Text } from "../typography/Text.tsx";
import { Link } from "./Link.tsx";
import { UnstyledLink } from "./UnstyledLink.tsx";

/**
 * `as const` keeps the entries as literal types, so that each fits the `size` of a link.
 */
const SIZES = ["small", "medium", "large"] as const;

export function Looks() {
  const say = useSay();
  return (
    <Stack style={{ maxWidth: 400 }}>
      <Link href="#terms">{say("Terms of service", "服务条款", "Terma perkhidmatan")}</Link>
      <Link variant="with-arrow" href="https://orvella.example" external>
        {say("See your booking page", "查看预约页面", "Lihat halaman tempahan")}
      </Link>
      <Link variant="card" href="#help" icon={<Icon iconName="tips" size="small" />}>
        {say("How to take a deposit", "如何收取订金", "Cara mengambil deposit")}
      </Link>
      <UnstyledLink href="/version.json" download>
        <Badge preset="brand" iconName="download" label={say("Download", "下载", "Muat turun")} />
      </UnstyledLink>
    </Stack>
  );
}

export function Sizes() {
  const say = useSay();
  const text = say("Learn more", "了解更多", "Ketahui lebih lanjut");
  // Each size gives a row with the plain link beside the inline one with an arrow, so the two can
  // be compared.
  return SIZES.map((size) => (
    <Stack key={size} $direction="horizontal">
      <Link size={size} href="#more">
        {text}
      </Link>
      <Link variant="with-arrow" inline size={size} href="#more">
        {text}
      </Link>
    </Stack>
  ));
}

/**
 * The English and Malay pieces carry the blanks that part them from the link, since JSX drops line
 * breaks between elements. The Chinese ones need none.
 */
export function InAText() {
  const say = useSay();
  return (
    <Text>
      {say("Read our ", "请阅读我们的", "Baca ")}
      <Link inline href="#privacy">
        {say("privacy policy", "隐私政策", "dasar privasi")}
      </Link>
      {say(" before you sign up.", "再注册。", " sebelum mendaftar.")}
    </Text>
  );
}
