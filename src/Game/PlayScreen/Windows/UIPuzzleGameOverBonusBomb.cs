/*
 * Turns a list of bomb counts, whose index is the kind, into a row of pictures with numbers. Set
 * rebuilds bonusInfos, then fills the places that Build made, so Build must have run.
 */
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The bombs that come with a continue. The row has room for two kinds; without any it hides.</summary>
public sealed class UIPuzzleGameOverBonusBomb : UiPart
{
    public readonly record struct SBonusInfo(EBlockProductID type, int count);

    private const int Room = 2;

    private readonly Image[] pictures = new Image[Room];
    private readonly Label[] counts = new Label[Room];

    /// <summary>
    /// Holds each kind with a count above 0, even those for which the row has no room.
    /// </summary>
    public List<SBonusInfo> bonusInfos { get; } = [];

    /// <summary>The kind of bomb at an index of the server's list.</summary>
    public static EBlockProductID GetBonusType(int _value) => _value switch
    {
        0 => EBlockProductID.Square1,
        1 => EBlockProductID.VCross1,
        2 => EBlockProductID.FiveMatch1,
        _ => EBlockProductID.Rainbow,
    };

    public void Set(List<int>? _bonus_bombs)
    {
        bonusInfos.Clear();
        // For null the comparison is false, so the list stays empty and the row hides.
        for (var kind = 0; kind < _bonus_bombs?.Count; kind++)
        {
            if (_bonus_bombs[kind] > 0)
                bonusInfos.Add(new SBonusInfo(GetBonusType(kind), _bonus_bombs[kind]));
        }
        Object.IsShown = bonusInfos.Count > 0;
        // With [0, 2, 1, 3] three kinds are listed, but only VCross1 x2 and FiveMatch1 x1 are
        // shown.
        for (var i = 0; i < Room; i++)
        {
            pictures[i].Shown(i < bonusInfos.Count);
            if (i >= bonusInfos.Count) continue;
            pictures[i].Picture = BlockSpriteHelper.instance.GetSprite(bonusInfos[i].type);
            counts[i].Text = "x{0}".With(bonusInfos[i].count);
        }
    }

    protected override void Build()
    {
        this.AsRow(4, Anchor.Center).Fit(width: true);
        for (var i = 0; i < Room; i++)
        {
            pictures[i] = this.AddImage(null, "Bonus").Untouchable().Size(44, 44);
            pictures[i].KeepsShape = true;
            // A child of the picture, so Set hides both by hiding the picture.
            counts[i] = pictures[i].AddLabel("", Styles.Heading with { Size = 18 }).At(13, -14).Size(40, 24);
        }
    }
}
