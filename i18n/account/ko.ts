import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  loginTitle: "더 나은 잠을 향한 첫걸음",
  loginSubtitle: "수면을 기록하고 나만의 취침 리듬을 찾아보세요.",
  lgxPrivacy: "소리는 휴대폰 밖으로 나가지 않아요.",
  language: "언어",
  continueWithGoogle: "Google로 계속하기",
  continueWithApple: "Apple로 계속하기",
  appleSignInNote: "Apple을 쓰면 이메일 주소를 비공개로 둘 수 있어요.",
  loginOr: "또는",
  continueAsGuest: "게스트로 계속하기",
  loginDataSummary:
    "Apple 계정과 Google 계정은 따로 관리돼요. 로그인하면 수면 요약이 동기화되고, 소리는 이 기기에만 남아요. " +
    "게스트 기록은 앱을 삭제하면 사라져요.",
  loginDataDetails: "로그인 및 데이터 안내",
  signInLocalHistoryNotice:
    "게스트로 남긴 수면 요약과 설정은 처음 로그인한 계정에 연결돼요. 다른 계정에 연결된 기록은 이 계정으로 " +
    "업로드되지 않아요. 소리는 이 기기에만 남아요.",
  guestLocalNotice:
    "계정 없이도 수면을 기록하고 챌린지에 참여할 수 있어요. 기록은 이 기기에 저장되며, 앱을 삭제하면 사라져요. " +
    "클라우드 동기화와 수면 순위표를 쓰려면 로그인해야 해요.",
  googleSignInUnavailable: "이 버전에서는 Google 로그인을 쓸 수 없어요. 게스트로 계속할 수 있어요.",
  unexpectedSigninCallback: "로그인 응답이 올바르지 않아요.",
  signInFirst: "먼저 로그인해 주세요.",

  yourAccount: "내 계정",
  accountPrivacy:
    "{{email}} 계정으로 로그인했어요. 밤마다 요약(시각, 점수, 코골이·기침·잠꼬대·움직임·소음·불규칙한 호흡 횟수)이 동기화돼요. 소리는 이 휴대폰에만 남아요.",
  cloudSyncing: "수면 기록을 동기화하는 중…",
  cloudSyncPending: "연결되면 클라우드에 동기화할게요.",
  cloudSyncFailed: "클라우드 동기화에 실패했어요. 저장된 기록은 그대로 볼 수 있어요. 다시 시도해 주세요.",
  cloudSyncComplete: "클라우드 동기화가 끝났어요.",
  retryCloudSync: "다시 동기화",
  signOut: "로그아웃",
  neededToAppearOnTheLiveBoardSleep:
    "실시간 순위표에 표시되려면 필요해요. 수면 기록은 로그인하지 않아도 쓸 수 있어요. Zevivu 서버에는 이름, 잠 친구, 밤별 요약과 그 밖의 계정 데이터가 저장되고 마이크 소리는 저장되지 않아요.",
  nickname: "닉네임",
  yourNickname: "내 닉네임",
  nicknameLoading: "계정을 불러오는 중…",
  yourNicknameIsSetNoMoreChangesAre: "닉네임이 확정되어 더는 바꿀 수 없어요.",
  youCanChangeYourNicknameOneMoreTime: "닉네임을 한 번 더 바꿀 수 있어요.",
  choose216LettersOrNumbersYouCanMake: "글자나 숫자 2~16자로 정해 주세요. 나중에 한 번 고칠 수 있어요.",
  nicknameSaving: "이름을 저장하는 중…",
  saveName: "이름 저장",
  nicknameSaved: "닉네임을 저장했어요",
  savedThisNameIsWhatOthersSeeOn: "저장했어요. 순위표에서 다른 사람에게 이 이름으로 보여요.",
  nicknameUnchanged: "닉네임을 수정하면 저장할 수 있어요.",

  accountDataSettings: "계정 및 데이터",
  accountDeleteDanger: "주의가 필요한 작업",
  accountDeleteGuest: "기기 데이터 지우기",
  accountDeleteGuestBody: "이 휴대폰의 수면 기록을 지워요. 되돌릴 수 없어요.",
  accountDeleteTitle: "계정 삭제",
  accountDeleteBody: "계정이 바로 중지되고, 데이터는 {{days}}일 뒤에 삭제돼요. 그전까지는 취소할 수 있어요.",
  accountDeleteLocal: "이 휴대폰의 수면 기록이 지워져요. 사진은 그대로 남아요.",
  accountDeleteStatus: "상태: {{status}}. 영구 삭제 예정: {{date}}.",
  accountDeleteStatusOnly: "상태: {{status}}.",
  accountDeleteScheduled: "영구 삭제 대기 중",
  accountDeletePurging: "영구 삭제 진행 중",
  accountDeleteComplete: "영구 삭제 완료",
  accountDeleteCancelled: "삭제 취소됨",
  accountDeleteVerification: "삭제하거나 복원할 계정의 본인 확인을 해 주세요. 확인만으로 계정이 만들어지지는 않아요.",
  accountDeleteVerify: "Google로 확인",
  accountDeleteVerifyApple: "Apple로 확인",
  accountDeleteConfirm: "{{days}}일 뒤 삭제",
  accountDeleteNow: "지금 영구 삭제",
  accountDeleteNowBody: "계정이 지금 바로 삭제돼요. 되돌릴 수 없어요.",
  accountDeleteRestore: "삭제 취소",
  accountDeleteRestoreBody: "계정은 그대로 남아요. 이 휴대폰에서 이미 지워진 데이터는 되살릴 수 없어요.",
  accountDeleteRestored: "삭제를 취소했어요. 계정을 쓰려면 다시 로그인해 주세요. 기기에 있던 녹음은 되살릴 수 없어요.",
  accountDeleteClose: "로그인으로 돌아가기",
  accountDeleteManage: "계정 삭제 관리",
  accountDeleteAccepted: "삭제 요청을 접수했어요",
  accountDeleteLocalCleared: "이 기기의 Zevivu 데이터를 지웠어요.",
  accountDeleteCleaning: "동기화를 멈추고 기기 데이터를 지우는 중…",
  accountDeleteCleanupFailed:
    "기기 데이터를 다 지우지 못했어요. 계정은 계속 쓸 수 없는 상태예요. 앱을 쓰기 전에 다시 시도해 마무리해 주세요.",
  accountDeleteNotDone: "계정이 삭제되지 않았어요. 데이터도 그대로 남아 있어요. 삭제하려면 다시 시도해 주세요.",
  accountDeleteRetry: "다시 지우기",
};

export default ko;
