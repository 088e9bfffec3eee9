/*
 * Shows the knock-out film for growing numbers of fallen players. Build enters the city, loads the
 * art and the players' data once, and queues two steps for each number: one replaces the film, the
 * next skips to its end.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The film with everybody whom the player has put out in a battle: one, a few, many, and nearly all.</summary>
public sealed class KnockOutsScene : TestScene
{
    /// <summary>
    /// Keep the largest last: it decides how many players are preloaded.
    /// </summary>
    private static readonly int[] battles = [1, 3, 8, 20];

    public override void Build()
    {
        BattleRoyalScene.EnterCity();
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        OtherInfo.instance.RequestPreloadOtherInfos([.. Enumerable.Range(1, battles[^1])], false, static () => { });
        var canvas = new SceneObject("Films").Add(new Canvas());
        // Shared by all the steps, so that each can destroy the film before it; null only before
        // the first.
        UIPuzzleBattleRoyalKoFilm? film = null;
        foreach (var count in battles)
        {
            Step($"{count} put out", () =>
            {
                film?.Object.Destroy();
                film = canvas.AddPart(new UIPuzzleBattleRoyalKoFilm { Fallen = [.. Enumerable.Range(1, count)] }).Fill().Hidden();
                film.Set(static () => { });
            });
            Step("all stamped at once", static () => RichGirl.Parts<Button>().Find(static button => button.Object.Name == "Skip")?.Click(),
                static () => RichGirl.Parts<Button>().Exists(static button => button.Object.Name == "Confirm"));
        }
    }
}
