namespace Grimhold;

/// <summary>
/// Ends fights that drag on: every two minutes bombs rain on both teams, and take a share of whatever HP they began with.
/// </summary>
public sealed class PVPDropBomb : Component
{
    const int Bombs = 100;
    const float Apart = 0.08f;

    /// <summary>The picture that fills up to the next drop.</summary>
    public Image imgBomb;
    public Label lblLeft;
    public int timeDrop = 120;
    public float bloodPercentDmg = 5;
    public AirStrikeBombControl bombingPrefabs;

    public void UpdateTimeCounterBomb(int seconds)
    {
        imgBomb.Fill = seconds % timeDrop / (float)timeDrop;
        lblLeft.Text = OstrelHelper.ForMatTimeCounterPVPSeason(timeDrop - seconds % timeDrop);
        if (seconds % timeDrop != 0) return;
        StopRoutines();
        Run(Drop());
    }

    IEnumerator<Wait> Drop()
    {
        for (int i = 0; i < Bombs; i++)
        {
            Pool.Find("IngameItems")?.Take(bombingPrefabs, new(Rand.Range(-13.1f, 13.1f), Rand.Range(-0.5f, 13.1f)))
                .DropBombPvpBloodPercent(bloodPercentDmg);
            yield return Wait.Seconds(Apart);
        }
    }
}
