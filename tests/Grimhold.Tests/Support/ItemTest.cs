namespace Grimhold.Tests;

/// <summary>Base of tests with a player who has come far enough for every battle item, on an empty street.</summary>
public abstract class ItemTest : EnemyTest
{
    protected const int Supply = 1, Heal = 2, Moonfall = 3, GasTank = 4, Horn = 5, Bees = 6, Rockets = 7, Comet = 8;

    protected static InGameSkillManager Items => InGameSkillManager.GetInstance()!;

    protected ItemTest()
    {
        (Player.zoneID, Player.stageID) = (6, 1);
        foreach (var button in Items.listSkill) button.Node.IsOn = true;
        (Player.diamond, Player.money) = (1000, 100_000);
        Save.SavePlayerData();
        Frame();
    }

    protected static SkillControl Button(int id) =>
        id == GasTank ? Scene.Single<SkillGastankControl>()! : Items.listSkill.Find(b => b.skillID == id)!;
    protected static BarrierInGameUI BarrierButton(int barrier) => InGameSupportManager.GetInstance()!.listBarrier[barrier - 1];
    protected static int Owned(int row) => SkillManager.GetInstance().GetSkillItemDBModel(row).numb;
    protected static void Own(int row, int numb) => SkillManager.GetInstance().Add(row, numb - Owned(row));

    /// <summary>What a new start of the game would find.</summary>
    protected static (int Gems, int Items) Saved(int row)
    {
        Frame();
        return (Db.Table<PlayerDataModel>()[0].diamond, Db.Table<SkillItemDBModel>().Find(r => r.id == row)?.numb ?? 0);
    }

    /// <summary>
    /// Drags a battle item from its button to a place on the street. The offset is what the preview keeps from the finger.
    /// </summary>
    protected static void Drag(BattleItemButton button, Vector2 to, Vector2 offset = default, Action? meanwhile = null)
    {
        var end = Camera.Main!.ToScreen(to - offset);
        Pointer.Press(Pointer.PixelOf(button.face.Node));
        Frame();
        Pointer.Move(end);
        Frame();
        meanwhile?.Invoke();
        Pointer.Release(end);
        Frame();
        Frame();
    }
}
