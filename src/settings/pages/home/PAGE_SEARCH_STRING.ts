// What people type into the search of the settings home, in English, Chinese and Malay. Only that page loads it.
import { ROUTES } from "../../../core/addresses/ROUTES.ts";

/**
 * Kept apart by language and not yet split, because two pages below use these words. The website
 * page joins the three lists as they stand, while the mini program page puts a word of its own
 * after the English list and another after the Chinese one. A word added here therefore reaches
 * both pages. The lists end without a comma since the joining templates supply it; one more at the
 * end would stay stuck to the last word, as in "customer portal,".
 */
const WEBSITE = {
  english: `
    website, web, online, booking widget, widget, online booking, booking page, booking site, appearance,
    theme, branding, colors, logo, privacy, privacy policy, data privacy, GDPR, terms, booking policy,
    cancellation policy, payment gateway, online payment, social media, facebook, instagram,
    booking experience, customer portal`,
  chinese: `
    网站, 网页, 在线, 线上, 预订小工具, 小工具, 在线预订, 预订页面, 预订网站, 外观, 主题, 品牌, 颜色, 标志,
    隐私, 隐私政策, 数据隐私, 条款, 预订政策, 取消政策, 支付网关, 在线支付, 社交媒体, 预订体验, 客户门户`,
  malay: `
    laman web, web, dalam talian, widget tempahan, widget, tempahan dalam talian, halaman tempahan,
    laman tempahan, penampilan, tema, penjenamaan, warna, logo, privasi, dasar privasi, privasi data, terma,
    polisi tempahan, polisi pembatalan, gerbang pembayaran, pembayaran dalam talian, media sosial,
    pengalaman tempahan, portal pelanggan`,
};

/**
 * Partial, because a page may do without words: buildSettingsHomeCards gives such a card an empty
 * list, as it does for SETTINGS_CUSTOMERS. It looks the words up by the route of the card itself,
 * not by those of its sections. The languages share one list per page, so the words do not depend
 * on the language of the interface. Words that occur in two languages may be repeated, as "google"
 * is under SETTINGS_ACCOUNT_INTEGRATIONS; they are not filtered out. The lists are split once,
 * when the module loads.
 */
export const PAGE_SEARCH_STRING: Partial<Record<ROUTES, readonly string[]>> = {
  [ROUTES.SETTINGS_ACCOUNT]: toWords(`
    profile, user, account, personal, password, login, credentials, email, notification, notifications,
    alert, alerts, timezone, time zone, date, time, datetime, language, locale, appearance, theme,
    dark mode, light mode, display, preferences, settings,
    个人, 用户, 账户, 账号, 密码, 登录, 凭证, 邮箱, 电子邮件, 通知, 提醒, 警报, 时区, 日期, 时间, 日期时间,
    语言, 外观, 主题, 深色模式, 浅色模式, 黑暗模式, 显示, 偏好, 设置,
    profil, pengguna, akaun, peribadi, kata laluan, log masuk, kelayakan, emel, pemberitahuan, amaran,
    zon masa, tarikh, masa, bahasa, penampilan, tema, mod gelap, mod terang, paparan, keutamaan, tetapan`),
  [ROUTES.SETTINGS_ACCOUNT_INTEGRATIONS]: toWords(`
    integrations, integration, connect, sync, google, google calendar, calendar, calendar sync,
    calendar integration, third party, external, api, oauth,
    集成, 整合, 连接, 同步, 谷歌, 日历, 日历同步, 日历集成, 第三方, 外部,
    integrasi, sambungan, sinkronisasi, google, kalendar, sinkronisasi kalendar, integrasi kalendar,
    pihak ketiga, luaran`),
  [ROUTES.SETTINGS_BUSINESS]: toWords(`
    company, organization, organisation, business, payment, invoice, e-invoice, einvoice, audit, audit log,
    logs, history, activity, tracking, compliance, general, info, information, details,
    公司, 企业, 组织, 机构, 业务, 付款, 发票, 电子发票, 审计, 审计日志, 日志, 历史, 活动, 跟踪, 合规, 常规,
    信息, 详情,
    syarikat, organisasi, perniagaan, pembayaran, invois, e-invois, audit, log audit, log, sejarah,
    aktiviti, penjejakan, pematuhan, umum, maklumat, butiran`),
  [ROUTES.SETTINGS_BRANCH]: toWords(`
    branch, branches, location, locations, outlet, outlets, store, stores, shop, shops, address, addresses,
    multiple locations, site, sites,
    分店, 分支, 位置, 地点, 门店, 商店, 店铺, 地址, 多个位置, 站点,
    cawangan, lokasi, kedai, gerai, alamat, pelbagai lokasi, tapak`),
  [ROUTES.SETTINGS_BOOKINGS]: toWords(`
    bookings, booking, appointments, appointment, calendar, schedule, scheduling, availability, time slots,
    slots, reservation, reservations, booking rules, booking policy, cancellation, buffer time, duration,
    预订, 预约, 约会, 日历, 日程, 时间表, 可用性, 时间段, 时段, 预定, 预订规则, 预订政策, 取消, 缓冲时间,
    时长, 持续时间,
    tempahan, temujanji, janji temu, kalendar, jadual, penjadualan, ketersediaan, slot masa, slot,
    reservasi, peraturan tempahan, polisi tempahan, pembatalan, masa penampan, tempoh`),
  [ROUTES.SETTINGS_COMMUNICATIONS]: toWords(`
    communications, communication, messages, message, messaging, SMS, email, emails, WhatsApp, whatsapp,
    chat, notifications, notification, alerts, reminders, template, templates, message template,
    email template, automated messages, customer communication,
    通信, 沟通, 交流, 消息, 信息, 短信, 电子邮件, 邮件, 聊天, 通知, 提醒, 提示, 模板, 消息模板, 邮件模板,
    自动消息, 客户沟通,
    komunikasi, mesej, pemesejan, emel, sembang, pemberitahuan, peringatan, templat, templat mesej,
    templat emel, mesej automatik, komunikasi pelanggan`),
  [ROUTES.SETTINGS_QUOTATIONS]: toWords(`
    quotations, quotation, quotes, quote, estimates, estimate, proposals, proposal, pricing, price quote,
    报价, 报价单, 估价, 估算, 提案, 价格, 价格报价,
    sebut harga, petikan harga, anggaran, cadangan, harga`),
  [ROUTES.SETTINGS_CHECKOUT]: toWords(`
    checkout, POS, point of sale, sales, payment, payments, payment methods, receipt, receipts, invoice,
    invoices, tax, taxes, charges, fees, service charge, menu, menu layout, cash, card, credit card,
    terminal, pricing,
    结账, 收银, 销售点, 销售, 付款, 支付, 支付方式, 付款方式, 收据, 发票, 税, 税费, 费用, 收费, 服务费,
    菜单, 菜单布局, 现金, 卡, 信用卡, 终端, 定价,
    daftar keluar, jualan, pembayaran, kaedah pembayaran, resit, invois, cukai, caj, yuran,
    caj perkhidmatan, menu, susun atur menu, tunai, kad, kad kredit, terminal, harga`),
  [ROUTES.SETTINGS_DEVICE]: toWords(`
    device, devices, printer, printers, printing, hardware, peripherals, kiosk, tablet, iPad, terminal,
    display, receipt printer, barcode scanner,
    设备, 装置, 打印机, 印表机, 打印, 硬件, 外设, 自助服务终端, 平板电脑, 终端, 显示器, 收据打印机,
    条码扫描器, 扫码器,
    peranti, pencetak, pencetakan, perkakasan, kiosk, tablet, terminal, paparan, pencetak resit,
    pengimbas kod bar`),
  [ROUTES.SETTINGS_WEBSITE]: toWords(`${WEBSITE.english}, ${WEBSITE.chinese}, ${WEBSITE.malay}`),
  [ROUTES.SETTINGS_MINIPROGRAM]: toWords(
    `${WEBSITE.english}, miniprogram, ${WEBSITE.chinese}, 小程序, ${WEBSITE.malay}`,
  ),
};

/**
 * Must stay a function declaration. The table above calls it while the module loads, which works
 * because declarations are hoisted; an arrow function in a `const` at this place would throw.
 */
function toWords(list: string): string[] {
  // The trim takes off the line break and indent with which the templates start, which would
  // otherwise cling to the first word. A comma separates only with white space after it, and a
  // line break counts as such: "profile, user,\n dark mode" gives "profile", "user" and "dark
  // mode", while "a,b" stays one word. The Chinese lists need the same plain comma, as a
  // full-width one would not split. A list must not end with a comma, for nothing follows it and
  // it would remain in the last word.
  return list.trim().split(/,\s+/);
}
