/*
 * Pages through the puzzle's effects in a grid of seven by four, each with its name below. Build
 * picks the effect types and splits them into pages of 28, with a step to show a page and an empty
 * one to let it play out. Show clears the page before and lays out the new one, and Play gives an
 * effect the data it needs to be visible.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>Every effect of the puzzle by name, one page after another.</summary>
public sealed class EffectsScene : TestScene
{
    private const int Columns = 7, Rows = 4;
    private const float Width = 1.8f, Height = 1.75f;

    public override void Build()
    {
        BlocksScene.OpenArt();
        // Leaves out the first value and thins numbered variants: names ending in 01 or 04 stay,
        // 02 goes, and 12 stays because no 0 precedes its last digit.
        var all = Enum.GetValues<EFxType>().Skip(1).Where(static type => !$"{type}"[..^1].EndsWith('0') || $"{type}"[^1] is '1' or '4').ToArray();
        foreach (var page in all.Chunk(Columns * Rows))
        {
            Step($"{page[0]} and on", () => Show(page));
            Step("until they end", static () => { });
        }
    }

    private static void Show(EFxType[] page)
    {
        FxManager.instance.ReturnAll(false);
        // On the first page there are no names yet, hence the null check.
        World.Current.Scenes.Active.Find("Names")?.Destroy();
        var names = new SceneObject("Names");
        for (var i = 0; i < page.Length; i++)
        {
            // Centred on the origin: effect 0 stands at (-5.4, 2.625), effect 27 at (5.4, -2.625).
            var place = new Vector3((i % Columns - (Columns - 1) / 2f) * Width, ((Rows - 1) / 2f - i / Columns) * Height, 0);
            var name = new SceneObject($"{page[i]}", names) { Position = place - new Vector3(0, 0.75f, 0) }.Add<WorldText>();
            (name.Layout.Text, name.Layout.Size) = ($"{page[i]}".Replace("Fx_Pzl_", "", StringComparison.OrdinalIgnoreCase), 13);
            Play(page[i], place);
        }
    }

    private static void Play(EFxType type, Vector3 place)
    {
        // Where no effect is given, the calls below do nothing and the page shows the name alone.
        var effect = FxManager.instance.Rent(type, place);
        effect?.Play();
        effect?.Object.Get<FxScoreText>()?.SetScore(1250, true);
        effect?.Object.Get<BombMixFx>()?.SetCombinedBombs(EBlockProductID.Square1, EBlockProductID.HCross4);
        if (effect?.Object.Get<FxBolt>() is { } bolt) bolt.Length = 1.5f;
        // Trails show only on the move.
        if ($"{type}".Contains("Tail") || type == EFxType.Fx_pzl_direction) effect?.Object.Move(place + new Vector3(1.4f, 0, 0), 1);
    }
}
