/*
 * Opens an ally's popup for the castle's line-up.
 */
namespace Grimhold;

public sealed partial class GamePopupController
{
    /// <summary>
    /// When Open returns null, no data is set.
    /// </summary>
    public void ShowPopupCastleAlly(CharacterModel ally, CastleSlotUI lineUp) =>
        Open<CastleAllyUI>("PopupCastleAlly")?.SetHeroData(ally, lineUp);
}
