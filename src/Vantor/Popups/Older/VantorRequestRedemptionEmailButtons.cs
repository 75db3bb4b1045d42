/*
 * Gives these request buttons a type of their own, adding nothing.
 */
namespace CorvaneVantorSDK;

public class VantorRequestRedemptionEmailButtons : VantorRequestButtons;
