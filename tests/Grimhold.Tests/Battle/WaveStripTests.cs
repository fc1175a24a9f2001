/*
 * Checks the strip of cells that shows the progress of the waves. Strip builds one with a single
 * cell, SetupWave adapts it to the stage, and StartSpawmWave, with an index from 0, sets a cell
 * filling over time. Fills reads the result.
 */
namespace Grimhold.Tests;

public class WaveStripTests : WorldTest
{
    /// <summary>
    /// The delays are 6, 12, 18 seconds and so on, so a fill shows whose delay was used.
    /// </summary>
    static LevelModel Stage(int waves) =>
        new() { listWaveLevel = [.. Enumerable.Range(1, waves).Select(i => new WaveModel { delayTime = 6 * i })] };

    static LevelWaveControl Strip()
    {
        var strip = Put<LevelWaveControl>();
        var cell = Put<WaveCellUI>(parent: strip.Node);
        cell.imgFill = Put<Image>(parent: cell.Node);
        strip.listWaveCell = [cell];
        Frame();
        return strip;
    }

    /// <summary>
    /// Cells that are switched off are left out, as those remaining from a longer stage are.
    /// </summary>
    static float[] Fills(LevelWaveControl strip) => [.. strip.listWaveCell.Where(cell => cell.Node.IsOn).Select(cell => cell.imgFill.Fill)];

    [Fact]
    public void HasACellForEachWave()
    {
        var strip = Strip();
        strip.SetupWave(Stage(4), 1);
        Assert.Equal([1, 0, 0, 0], Fills(strip));
        strip.SetupWave(Stage(2), 0);
        Assert.Equal([0, 0], Fills(strip));
    }

    /// <summary>It fills until the next wave; the last one takes its own time.</summary>
    [Fact]
    public void TheCellOfTheRunningWaveFills()
    {
        var strip = Strip();
        strip.SetupWave(Stage(3), 0);
        strip.StartSpawmWave(0); // 12 seconds until the second
        Play(6);
        Assert.Equal([0.5f, 0, 0], Fills(strip).Select(fill => MathF.Round(fill, 1)));
        strip.StartSpawmWave(1);
        Assert.Equal([1, 0, 0], Fills(strip));
        // An index past the end means the last cell: 9 of its 18 seconds fill half, and the
        // skipped cell is full.
        strip.StartSpawmWave(7);
        Play(9);
        Assert.Equal([1, 1, 0.5f], Fills(strip).Select(fill => MathF.Round(fill, 1)));
    }
}
