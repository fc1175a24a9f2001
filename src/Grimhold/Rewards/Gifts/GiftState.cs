/*
 * Tells how a gift stands; Later also covers the current one while claiming is closed.
 */
namespace Grimhold;

public enum GiftState { Later, Due, Taken }
