/*
 * Asks for a face and a body portrait of five invented players and shows them in two rows. The
 * generator hands each picture to a callback, so a frame stays empty until its own portrait is
 * ready.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>Portraits of players, made while the scene is shown.</summary>
public sealed class PortraitsScene : UiScene
{
    private const int Count = 5;

    protected override void Compose()
    {
        Canvas.AddFill(Colour.Parse("#5B3FA8")).Fill();
        var shown = 0;
        for (var i = 0; i < Count; i++)
        {
            var record = new SAvatarInfo { nick = $"춤꾼{i}", sex = i % 2 == 0 ? "f" : "m", k = i % 3 };
            Show(EProfileType.FaceProfile, record, i, 150);
            Show(EProfileType.BodyProfile, record, i, -110);
        }
        Step("they are made one after another", static () => { });
        Step("and kept", static () => { });
        // Removal goes by the nickname, so this must match the one given to the first player.
        Step("and forgotten", static () => InstantProfileGenerator.RemoveProfile("춤꾼0"));

        void Show(EProfileType type, SAvatarInfo record, int i, float y)
        {
            // Centres the row: with five players, i runs from 0 to 4 and x from -492 to 492.
            var frame = Canvas.AddImage("panel_card").Size(236, 236).At((i - (Count - 1) / 2f) * 246, y);
            var picture = frame.AddImage((Picture?)null).Size(220, 220).At(0, 0);
            InstantProfileGenerator.ProfileCapture(type, record, portrait =>
            {
                picture.Picture = portrait;
                shown++;
            });
        }
    }
}
