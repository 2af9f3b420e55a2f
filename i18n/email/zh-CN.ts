import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  emailTitle: "邮件",
  emailDescription: "接收 Zevivu 的使用提醒、产品更新和活动邮件。你可以随时退订。",
  emailSignInRequired: "登录后即可管理邮件提醒、产品更新和活动邮件。",
  emailAddressLabel: "邮箱地址",
  emailNoAddress: "请使用带邮箱的账号登录后订阅。",
  emailLoading: "正在加载邮件设置…",
  emailBlocked: "此地址的邮件投递已暂停。请联系客服获取帮助。",
  emailSubscribed: "已订阅",
  emailPending: "等待邮件确认",
  emailNotSubscribed: "未订阅",
  emailUnsubscribed: "已退订",
  emailConfirmationHint: "我们会向你的登录邮箱发送确认邮件，打开即可完成订阅。你可以随时在这里退订。",
  emailSubscribe: "订阅邮件",
  emailUnsubscribe: "退订",
  emailResend: "重新发送确认邮件",
  emailCancelPending: "取消订阅申请",
  emailUpdating: "正在更新…",
  emailConfirmationSent: "已申请确认邮件。请查收邮件并点按确认链接。",
  emailSubscribedNotice: "你的邮件订阅已生效。",
  emailUnsubscribedNotice: "你已退订提醒和推广邮件。",
  emailPreferencesFailed: "无法更新邮件设置，请再试一次。",
};

export default zhCN;
