/*
 * Opens the plaza ten times on one shared street server, which learns the number of the visit
 * before each opening. Each time it waits for loading and then for the arrivals, before the
 * player's avatar moves.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>Ten arrivals on the plaza, with others there each time, and a walk among them.</summary>
public sealed class ArrivalsScene : TestScene
{
    private const int Visits = 10;

    private static StarSquareManager Street => StarSquareManager.instance!;

    public override void Build()
    {
        var server = new PlazaScene.StreetServer();
        ANetManager.Instance.transport = server;
        for (var i = 0; i < Visits; i++)
        {
            // Closures share the loop variable, which is 10 after the loop, so each visit needs
            // its own copy.
            var visit = i;
            Step("an arrival", () =>
            {
                server.Visit = visit;
                PlazaScene.Open(visit % 2 == 0, visit % 3 == 0);
            }, static () => Street.isLoadComplete);
            Step("with a look around", static () => { }, static () => World.Current.Single<Arrivals>().AreOver);
            Step("a walk", () => Street.playerAvatar.X = 5 + visit * 6.1f);
            Step("among others", static () => { });
        }
    }
}
