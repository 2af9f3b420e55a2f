import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {
  rcfxTagArtist: "アーティスト",
  rcfxTagEngineer: "エンジニア",
  rcfxTagDesigner: "デザイナー",
  rcfxTagStudent: "学生",
  rcfxTagCreator: "クリエイター",
  rcfxTagFounder: "起業家",
  rcfxTagNurseDoctor: "看護師・医師",
  rcfxTagParent: "子育て中",
  rcfxTagGamer: "ゲーマー",
  rcfxTagAthlete: "アスリート",
  rcfxTagBeauty: "美肌",
  rcfxTagFocus: "集中力",
  rcfxTagImmunity: "免疫力",
  rcfxTagLessCaffeine: "カフェインを減らす",
  rcfxTagEarlyBird: "早起き",
  rcfxTagShiftWork: "シフト勤務",
  rcfxTagLoseFat: "脂肪を落とす",
  rcfxTagGainMuscle: "筋肉をつける",
};

export default ja;
