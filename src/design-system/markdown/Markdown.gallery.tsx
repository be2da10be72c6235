/*
 * Shows a help article in the gallery, written in English, Chinese and Malay. The texts go through
 * the same renderer as real articles.
 */
import { useSay } from "../gallery/useSay.ts";
import { drawPicture } from "../media/drawPicture.ts";
import { MarkdownRenderer } from "./MarkdownRenderer.tsx";

const PICTURE = drawPicture("Settings", 250, [800, 450]);

/**
 * The fullest of the three: lists, tasks, a picture, a quote, a table, a video link and a
 * footnote. `#how-much` must stay in step with its heading, since "How much?" gets the id
 * "how-much".
 */
const ENGLISH = `# Take a deposit

Ask for a part of the price when a customer books, so that fewer people stay away.

## What you need

1. A plan with **online payments**
2. A bank account in Malaysia or Singapore
3. Ten minutes

- [x] Payments are switched on
- [ ] Every service has a price

### Set it up

Open \`Settings\` and choose [booking rules](https://help.orvella.example/rules). How much is usual stands [below](#how-much).

![The page of the booking rules](${PICTURE})

> A deposit of 20 % halves the number of missed appointments.

---

## How much?

| Service | Price | Deposit |
| --- | ---: | ---: |
| Cut and blow-dry | RM 120.00 | ~~RM 20.00~~ RM 24.00 |
| Balayage | RM 680.00 | RM 136.00 |

Customers see the amount before they pay.[^1]

[See how it works](https://help.orvella.example/deposit.mp4)

[^1]: In their own currency.`;

/**
 * Has a link to a Chinese heading, whose id keeps its characters.
 */
const CHINESE = `# 收取订金

顾客预约时先收一部分费用，可减少爽约。

## 需要准备什么？

- 开通 **线上付款** 的配套
- 马来西亚或新加坡的银行账户

详情请看[订金多少](#订金多少)。

## 订金多少

> 收取 20% 的订金，爽约会减少一半。`;

const MALAY = `# Ambil deposit

Minta sebahagian daripada harga semasa pelanggan menempah.

## Apa yang anda perlukan?

- Pelan dengan **pembayaran dalam talian**
- Akaun bank di Malaysia atau Singapura

> Deposit 20% mengurangkan separuh janji temu yang terlepas.`;

/**
 * The empty listener matters: without one, the picture could not be pressed.
 */
export function HelpArticle() {
  const say = useSay();
  return (
    <div style={{ maxWidth: 720 }}>
      <MarkdownRenderer content={say(ENGLISH, CHINESE, MALAY)} onMediaClicked={() => {}} />
    </div>
  );
}
