/*
 * Binds the generic popup view to the QR code content.
 */
namespace CorvaneVantorSDK;

public class VantorQrCodePopupView : VantorPopupViewBase<VantorQrCodePopupContent, VantorQrCodePopupContentData>;
