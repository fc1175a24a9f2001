namespace Grimhold;

/// <summary>Tells how screens speak of a duel pet. At level 0 it is locked.</summary>
public static class PvpPetText
{
    public static string Name(int petID, int level) => Texts.Format("pvp_pet_level", Texts.Get($"bot_name_{petID}"), Math.Max(level, 1));

    public static string Effect(int petID, int level) => Texts.Format($"bot_des_{petID}", PvpPetManager.ValueOf(petID, level));
}
