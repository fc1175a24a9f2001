namespace Grimhold;

/// <summary>
/// A hero who is a duellist. For his skill he leaves the wall and fights among the enemies, from one to the next; his kills mend the wall.
/// </summary>
public class MainHeroMask : MainHeroIngameController
{
    const float Lasts = 10, Salutes = 0.4f, Reach = 3, LooksEvery = 0.1f;
    const float PushedBack = 30, AlwaysCritical = 100;
    /// <summary>How much farther in front he is drawn on the street, among the leaders: whoever is nearer hides the other.</summary>
    const int AmongLeaders = 175;
    /// <summary>Where his cuts are drawn: from the wall before all heroes, on the street behind the figures, for they are wide.</summary>
    const int OnWall = 310, OnStreet = -1;
    /// <summary>How far beside a leader he is seen, and the line below which he would stand on the machines.</summary>
    const float Aside = 2.2f, Machines = -1.9f;
    const string sound = "hero_valo_half_mask";

    /// <summary>The effects of his skill: where he vanishes and where he lands, a cut, and what it leaves on each enemy.</summary>
    public Node puff, swordFlash, swordHit;
    /// <summary>The flame about him while the sword is drawn.</summary>
    public Node flameObj;

    readonly HeroDataModel strength = new();
    [NotCopied] readonly List<Renderer> renderers = [];
    bool isOnStreet;
    /// <summary>How far he is seen from the place where he fights.</summary>
    Vector2 aside;
    float depthAtHome;
    Routine? fight;

    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(hero);
        renderers.Clear();
        Node.GetAllBelow(renderers, inactive: true); // without his pet, which has its own place now
        GrowWithKills();
    }

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand)
    {
        if (skill.skillID != 1 || fight is { IsRunning: true }) return false;
        BeginSkill("idle_sword", sound, loop: true);
        magazine.PutAway();
        fight = Run(Fight());
        return true;
    }

    IEnumerator<Wait> Fight()
    {
        var home = Node.Position;
        depthAtHome = Node.Depth;
        double until = GameTime.Now + Lasts;
        flameObj.IsOn = true;
        yield return Wait.Seconds(Salutes);
        while (GameTime.Now < until)
        {
            if (ListEnemyOnRange.instance?.NearestTo(Node.WorldPosition) is not { } enemy)
            {
                if (skeletonAnimation.Playing() != "idle_sword") SetAnimation("idle_sword", 1, true);
                yield return Wait.Seconds(LooksEvery);
                continue;
            }
            var place = enemy.Node.WorldPosition;
            if (Vector2.Distance(place, Node.WorldPosition) >= Reach)
            {
                yield return Wait.Seconds(TakeOff());
                Land(new(place.X, Math.Min(place.Y - 1, Street.End)), onStreet: true, besides: enemy.IsBoss);
                yield return Wait.Seconds(skeletonAnimation.LengthOf("land"));
                continue;
            }
            // One cut to the left, one back to the right.
            SetAnimation("attack_sword", 1, false);
            float half = skeletonAnimation.LengthOf("attack_sword") / 2, first = skeletonAnimation.MomentOf("attack_sword", "hit");
            for (int side = 1; side >= -1; side -= 2)
            {
                yield return Wait.Seconds(first);
                Strike(side);
                yield return Wait.Seconds(half - first);
            }
        }
        if (Node.Position != home)
        {
            yield return Wait.Seconds(TakeOff());
            Land(Node.Parent!.ToWorld(home), onStreet: false);
            yield return Wait.Seconds(skeletonAnimation.LengthOf("land"));
        }
        flameObj.IsOn = false;
        magazine.Fill();
        PlayIdle();
    }

    /// <summary>Lets him leave the wall, and answers the seconds until he is gone.</summary>
    float TakeOff()
    {
        SetAnimation("leap", 1, false);
        return skeletonAnimation.MomentOf("leap", "up");
    }

    /// <param name="besides">Shows him next to whom he fights: he and a leader would hide each other.</param>
    void Land(Vector2 place, bool onStreet, bool besides = false)
    {
        ShowEffect(puff, Node.WorldPosition + aside);
        Node.WorldPosition = place;
        BeSeen(onStreet ? AwayFrom(place, besides) : default);
        ShowEffect(puff, place + aside);
        SetAnimation("land", 1, false);
        Node.Depth = onStreet ? place.Y + aside.Y : depthAtHome;
        if (onStreet != isOnStreet)
            foreach (var renderer in renderers) renderer.Order += onStreet ? AmongLeaders : -AmongLeaders;
        isOnStreet = onStreet;
        ShakeStreet();
    }

    /// <summary>How far from the place where he fights he is seen. Where heroes are mortal there are no machines to spare.</summary>
    Vector2 AwayFrom(Vector2 place, bool besides)
    {
        float toTheMiddle = place.X > 0 ? -Aside : Aside;
        return new(besides ? toTheMiddle : 0, IsMortal ? 0 : Math.Max(0, Machines - place.Y));
    }

    void BeSeen(Vector2 away)
    {
        foreach (var part in Node.Children) part.WorldPosition += away - aside;
        aside = away;
    }

    void Strike(int side)
    {
        strength.CopyFromOther(_heroDataModel);
        strength.CritRate = AlwaysCritical;
        strength.fallBack = PushedBack;
        if (ShowEffect(swordFlash, Node.WorldPosition + aside) is { } flash)
        {
            flash.Scale = new(side, 1);
            flash.GetBelow<Renderer>()?.Order = isOnStreet ? OnStreet : OnWall;
        }
        SoundManager.GetInstance().PlaySound(SoundManager.Hero_01_attack_sfx, 1);
        AreaHit.Strike(Node.WorldPosition, Reach, strength, swordHit);
    }
}
