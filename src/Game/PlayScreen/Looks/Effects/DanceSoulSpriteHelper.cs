/*
 * Builds the picture's name from the colour, as Soul_ plus its enum name; None gives null.
 */
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The dance card of each colour.</summary>
public sealed class DanceSoulSpriteHelper : SingleComponent<DanceSoulSpriteHelper>
{
    public Picture? GetSprite(EMatchType _match_type) =>
        _match_type == EMatchType.None ? null : BoardArt.Picture($"Soul_{_match_type}");
}
