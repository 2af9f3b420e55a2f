import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  emailTitle: "電子郵件",
  emailDescription: "接收 Zevivu 的使用提醒、產品更新和活動郵件。你可以隨時取消訂閱。",
  emailSignInRequired: "登入後即可管理郵件提醒、產品更新和活動郵件。",
  emailAddressLabel: "電子郵件地址",
  emailNoAddress: "請使用有電子郵件的帳號登入後訂閱。",
  emailLoading: "正在載入郵件設定…",
  emailBlocked: "此地址的郵件寄送已暫停。請聯絡客服取得協助。",
  emailSubscribed: "已訂閱",
  emailPending: "等待郵件確認",
  emailNotSubscribed: "未訂閱",
  emailUnsubscribed: "已取消訂閱",
  emailConfirmationHint: "我們會寄確認信到你的登入信箱，開啟即可完成訂閱。你可以隨時在這裡取消訂閱。",
  emailSubscribe: "訂閱郵件",
  emailUnsubscribe: "取消訂閱",
  emailResend: "重新寄送確認信",
  emailCancelPending: "取消訂閱申請",
  emailUpdating: "正在更新…",
  emailConfirmationSent: "已申請確認信。請查看郵件並點一下確認連結。",
  emailSubscribedNotice: "你的郵件訂閱已生效。",
  emailUnsubscribedNotice: "你已取消訂閱提醒和推廣郵件。",
  emailPreferencesFailed: "無法更新郵件設定，請再試一次。",
};

export default zhTW;
