import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  coming_profile: "个人资料",
  coming_email: "邮件设置",
  coming_info: "信息",
  coming_personality: "睡眠人格",
  comingBody: "Zevivu 的这一部分还在制作中。你的每一晚仍会照常记录和保存。",
};

export default zhCN;
