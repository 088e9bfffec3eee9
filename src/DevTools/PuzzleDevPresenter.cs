/*
 * Keeps a hidden panel with one label for each value of PuzzleInfo, which Build makes and
 * PrintInfo overwrites.
 */
using GameLib.Foundation;

namespace GameLib.DevTools;

/// <summary>A panel with a line for each thing that can be known of a play.</summary>
public sealed class PuzzleDevPresenter : UiPart
{
    /// <summary>
    /// The lines stand in the order of these values, since Enum.GetValues sorts by number.
    /// </summary>
    public enum PuzzleInfo
    {
        PuzzleState,
        InputListening,
        Level,
        RemainedMoves,
        AccumMoves,
        Combo,
        Score,
        PerfSkillType,
        PerfSkillSrcGen,
        PerfSkillSrcColl,
        MsnBlockExplo,
        MsnBlockCollect,
        EasyMode,
        ExcludedMatchType,
    }

    private readonly Dictionary<PuzzleInfo, Label> gameInfoTextDict = [];

    /// <summary>
    /// Works only after Build; before that the dictionary is empty and the lookup throws.
    /// </summary>
    public void PrintInfo(PuzzleInfo _kind, string _text) => gameInfoTextDict[_kind].Text = "{0}: {1}".With(_kind, _text);

    protected override void Build()
    {
        this.Size(320, 420).Hidden().AddWell().Untouchable().Fill();
        var lines = this.AddColumn(2).Fill(12);
        foreach (var kind in Enum.GetValues<PuzzleInfo>()) gameInfoTextDict[kind] = lines.AddLabel($"{kind}", Styles.Small with { Size = 18 }, Anchor.Left).Size(300, 24);
    }
}
