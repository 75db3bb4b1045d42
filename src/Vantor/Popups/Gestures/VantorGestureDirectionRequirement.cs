/*
 * A bound for one axis of a swipe; the default is disabled and so passes any value.
 */
namespace CorvaneVantorSDK;

public readonly record struct VantorGestureDirectionRequirement(bool Enabled, float Requirement);
