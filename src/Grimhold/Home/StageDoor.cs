namespace Grimhold;

public static class StageDoor
{
    /// <summary>Finds the row of a stage that the player has reached; none while it is locked.</summary>
    public static GameStageDBModel? PlayableRow(this StagePlace stage)
    {
        var (stages, cleared) = (GameStageManager.GetInstance(), StagePlace.Cleared);
        if (stage.Index > cleared.Index + 1) return null;
        bool isBehind = stage.zoneID < cleared.zoneID;
        var row = stages.GetGameStage(stage.zoneID, stage.stageID);
        if (isBehind && row is { numbStar: < 1 })
        {
            row.numbStar = 3; // older saves have lost the stars of some stages
            stages.SaveGameStage(row);
        }
        return row is null && stage == StagePlace.Next ? new() { zoneID = stage.zoneID, stageID = stage.stageID } : row;
    }

    /// <summary>Answers a tap on a stage of a map: one that is locked says so.</summary>
    public static void Select(this StagePlace stage)
    {
        if (stage.PlayableRow() is not null) stage.Open();
        else Main.ShowAlert("", Texts.Get("stage_locked"));
    }

    /// <summary>Shows the popup in which the stage is started.</summary>
    public static void Open(this StagePlace stage)
    {
        Game.gamePlayType = GamePlayType.Campain;
        if (stage.Entry is { } entry && MapManager.GetInstance().GetLevel(entry) is { } level)
            GamePopupController.instance?.ShowPopupRaidLevel(level, entry);
    }
}
