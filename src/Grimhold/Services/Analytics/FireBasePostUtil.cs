/*
 * Builds event names from the numbers of a level and hands them to Analytics; a null level sends
 * nothing.
 */
namespace Grimhold;

/// <summary>Sends the events whose numbers are part of their names.</summary>
public static class FireBasePostUtil
{
    public static void PostEventWinLevel(LevelSaveModel? curLevelSelect)
    {
        if (curLevelSelect is not null && Analytics.IsOn)
            Analytics.Log($"win_level_{new StagePlace(curLevelSelect.zoneID, curLevelSelect.id).Index}");
    }

    public static void PostEventPlayLevel(LevelModel? level)
    {
        // Level 7 of zone 2 in the mode numbered 1 gives "play_level_7_2_1".
        if (level is not null && Analytics.IsOn) Analytics.Log($"play_level_{level.id}_{level.zoneId}_{(int)level.leveMode}");
    }
}
