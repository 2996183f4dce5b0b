import type { Text } from "./texts";

/**
 * The app's wording of the messages that the runtime itself shows; `{1}`, `{2}` and `{3}` stand for
 * values. Each is an export of its own, so a text that nothing shows costs no phone a byte.
 */

// Sign-in form
export const signInTitle: Text = ["Oturum aç", "Sign in"];
export const userName: Text = ["Kullanıcı adı", "User name"];
export const password: Text = ["Şifre", "Password"];
export const signIn: Text = ["Oturum aç", "Sign in"];
export const cancelSignIn: Text = ["İptal", "Cancel"];
export const backToHome: Text = ["Anasayfaya dön", "Back to Homepage"];
export const wrongPassword: Text = [
  "Kullanıcı adı veya şifre yanlış",
  "The username or password you entered is incorrect.",
];
export const noPermission: Text = [
  "Bu sayfaya erişmek için yeterli izniniz yok. Başka bir kullanıcı ile giriş yapmayı deneyebilirsiniz.",
  "You don't have enough permissions to access this page. You may try to login as a different user.",
];
export const serverNotFound: Text = ["Sunucu bulunamadı.", "Server not found."];
export const sessionExpired: Text = [
  "Oturumunuzun süresi doldu. Lütfen tekrar giriş yapınız.",
  "Your session has expired. Please enter your user name and password to continue working.",
];
export const signedOutElsewhere: Text = [
  "Başka bir yerde oturum açtığınız için oturumunuz sonlandırıldı.",
  "You were signed out, because you signed in somewhere else.",
];
export const serverError: Text = ["Sunucu hatası", "An internal server error occurred."];
export const serviceUnavailable: Text = ["Servis uygun değil", "Service unavailable."];
export const signInFailed: Text = ["Oturum açma başarısız.", "Sign in failed."];

// Input validation
export const required: Text = ["Bu alan zorunludur.", "This field is required."];
export const invalidDate: Text = ["Geçersiz tarih", "Invalid date"];
export const invalidNumber: Text = ["Geçersiz sayı", "Invalid number"];
export const invalidDecimal = (decimals: number): Text => [
  `Geçersiz sayı. Binlik ayırıcı kullanmadan, en fazla ${decimals} ondalık basamakla yazın.`,
  `Invalid number. Write it without thousands separators, with ${decimals} decimal${decimals > 1 ? "s" : ""} at most.`,
];
export const notAllowed: Text = ["Bu değer geçerli değil.", "This value is not valid."];
export const valueNotAllowed: Text = ["{1} değeri {2}. alan için geçersiz", "Value '{1}' is not valid for field {2}."];
export const tooLong: Text = ["Değer çok uzun.", "Value too long."];
export const decimalTooLong: Text = [
  "Ondalık değerler virgülden önce 20'den fazla virgülden sonra 8'den fazla değer içeremez.",
  "Decimal values may contain no more than 20 digits before and 8 digits behind the decimal point.",
];
export const integerTooBig: Text = ["Bu sayı çok büyük.", "This number is too big."];
export const longTooBig: Text = ["Bu sayı çok büyük.", "This number is too big."];
export const fieldHasIssue: Text = ["Bu alan {1}'da bir hata ile karşılaşıldı: {2}", "{1} has an issue: {2}"];
export const formHasIssues: Text = [
  "Bir veya daha fazla değer alanı geçersiz bir değer içeriyor.",
  "One or more input fields contain an invalid value.",
];
export const tabHasIssues: Text = [
  "{1}. Sekme doğrulama hataları içeriyor fakat görünmez durumda.",
  "Tab {1} contains validation errors but is invisible.",
];

// Lists and paging
export const itemsOf: Text = ["{1} - {2}, {3}", "{1} to {2} of {3}"];
export const items: Text = ["{1} to {2}", "{1} to {2}"];
export const loadMore: Text = ["Daha fazla...", "Load more..."];
export const searchList: Text = ["Ara", "Search"];
export const emptyList: Text = ["Hiçbir öğe bulunamadı", "No item found."];
export const refreshList: Text = ["Refresh/Clear", "Refresh/Clear"];
export const nothingSelected: Text = ["Seçim mevcut değil.", "No selection available."];
export const deleteItems: Text = ["{1} Sayıdaki item silinsin mi?", "Delete {1} items?"];
export const searchGrid: Text = ["Ara", "Filter"];
export const resetGrid: Text = ["Sıfırla", "Reset"];
export const gridNeedsCriteria: Text = [
  "Lütfen bir veya daha fazla arama kriteri ekleyin.",
  "Please enter one or more search criteria.",
];
export const gridPage: Text = ["Sayfa {1}", "Page {1}"];
export const firstPage: Text = ["İlk sayfaya git.", "Go to first page"];
export const previousPage: Text = ["Önceki sayfaya git.", "Go to previous page"];
export const nextPage: Text = ["Sonraki sayfaya git.", "Go to next page"];
export const lastPage: Text = ["Son sayfaya git.", "Go to last page"];
export const currentPage: Text = ["Şu anda gösteriliyor.", "Currently showing"];
export const paging: Text = ["Sayfalama", "Pagination"];
export const itemsSelected: Text = ["{1} item seçildi.", "{1} items selected"];

// Report parameters
export const all: Text = ["Hepsi", "All"];
export const lessThan: Text = ["{1}'den küçük", "Less than {1}"];
export const greaterThan: Text = ["{1}'den büyük", "Greater than {1}"];
export const fromTo: Text = ["{1}'den {2}'ye", "From {1} to {2}"];
export const exportTable: Text = ["Excel'e çıkart.", "Export to Excel"];

// Dialogs and buttons
export const information: Text = ["Bilgi", "Information"];
export const warning: Text = ["Uyarı", "Warning"];
export const error: Text = ["Bir hata ile karşılaşıldı", "An error occurred."];
export const ok: Text = ["Ok", "OK"];
export const cancel: Text = ["İptal", "Cancel"];
export const confirmation: Text = ["Onayla", "Confirmation"];
export const deleteObject: Text = ["Bunu silmek istediğinize emin misiniz?", "Are you sure you want to delete this?"];
export const downloadTitle: Text = ["Dosyayı indir.", "Download file"];
export const downloadQuestion: Text = [
  "Bu dosyayı indirmek istediğinize emin misiniz?",
  "Are you sure you want to download this file?",
];
export const done: Text = ["Bitti", "Done"];
export const closeDropDown: Text = ["Kapat.", "Close"];
export const closeWindow: Text = ["Kapat.", "close"];
export const yes: Text = ["Evet", "Yes"];
export const no: Text = ["Hayır", "No"];
export const emptyChoice: Text = ["boş", "(empty)"];
export const showDatePicker: Text = ["Date picker göster.", "Show date picker"];

// Files and references
export const browse: Text = ["Göz at", "Browse..."];
export const download: Text = ["İndir", "Download"];
export const noFile: Text = ["...", "..."];
export const fileType: Text = [
  "Sadece şu dosya tiplerindeki dosyaları buraya yükleyebilirsiniz: {1}",
  "You can only upload files of the following types here: {1}.",
];
export const fileSize: Text = [
  "Seçili dosyanın boyutu ({1}MB) maximum dosya boyutundan büyük ({2}MB).",
  "The size of the selected file ({1}MB) is larger than the maximum size ({2}MB).",
];
export const clearReference: Text = [
  "Bu referansı silmek istediğinize emin misiniz?",
  "Are you sure you want to clear this reference?",
];
export const removeReference: Text = [
  "Bu referansı silmek istediğinize emin misiniz?",
  "Are you sure you want to remove this reference?",
];
export const removeReferences: Text = [
  "{1} referansı silmek istediğinize emin misiniz?",
  "Are you sure you want to remove {1} references?",
];

// App navigation and system messages
export const back: Text = ["Geri", "Back"];
export const restart: Text = ["Uygulamayı yeniden başlat.", "Restart app"];
export const closeApp: Text = ["Uygulamayı kapat.", "Close app"];
export const connectionError: Text = [
  "Bağlantı hatası yaşandı, lütfen daha sonra tekrar deneyin.",
  "A connection error occurred, please try again later.",
];
export const triedTooOften: Text = [
  "Çok sık denediniz. Lütfen daha sonra tekrar deneyin.",
  "You have tried too often. Please try again later.",
];
export const syncLater: Text = [
  "Değişiklikleriniz senkronize edilemedi. Senkronizasyon daha sonra yapılacaktır.",
  "Your changes cannot be synchronized at this moment. They will be synchronized later.",
];
export const changeRefused: Text = [
  "Yaptığınız bir değişiklik kabul edilmedi ve geri alındı.",
  "A change that you made was not accepted and has been taken back.",
];
export const simultaneousSync: Text = [
  "Aynı anda senkronizasyon işlemleri desteklenmemektedir. Lütfen şu andaki senkronizasyon tamamlandıktan sonra tekrar deneyin.",
  "Performing simultaneous synchronizations is not supported. Please try again after the current synchronization is completed.",
];
export const unexpectedError: Text = [
  'Hata ile ilgili profiliniz altındaki "Uygulama Geri bildirim" alanından hata ile ilgili geri bildirimde bulunabilirsiniz.',
  'You can give feedback using "Application Feedback" under your profile about this error.',
];
