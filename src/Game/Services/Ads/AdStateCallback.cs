/*
 * Carries an advert's new state together with the placement id it concerns.
 */
namespace Ads;

public delegate void AdStateCallback(AdState state, string placementId);
