using static GameLib.AssetBuilder.Sounds.Band;
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>Battle royal: the floor is shrinking, nobody sits down.</summary>
public static class LastOneDancing
{
    private const string Floor = "Em | C | G | D";

    public static Song Write()
    {
        var bass = GrowlBass.Bass(".111 .111 .111 .181");
        var riff = Lead.Melody("1'.1'. 7.1'. ..5. 7.1'. | 3'.3'. 2'.1'. ..6. 1'.3'. | 5.5. 7.5. ..3. 5.7. | 7.7. 1'.2'. ..7. 2'.4'.");
        var climb = Strings.Melody("1 | 2 | 3 | 4 | 3 | 4 | 5 | 4");
        var stabs = Stabs.Chords("x-.x -.x. .x-. x.x.");
        var pulse = Chip.Arpeggio("1231 2312 3123 1232");

        return new("LastOneDancing", 128, "Em",
            new(4, Floor, pulse, Kick.Beat("xxxx"), Hat.Beat(".x.x.x.x"), Rising),
            new(8, Floor, [.. Chase, bass, riff, pulse, Opening]),
            new(8, "Am7 | Bm7 | Cmaj7 | D", [.. Chase, bass, stabs, climb, Pad.Chords("x")]),
            new(4, "Cmaj7 | D | Em7 | D", Pad.Chords("x"), pulse, Tom.Beat("x..x ..x. | % | x.x.x.x. | xxxx xxxx xxxx XXXX"), Rising),
            new(8, Floor, [.. Chase, bass, riff, stabs, pulse, Opening]),
            new(2, "C D | Em", stabs, bass, Kick.Beat("xxxx | x"), Lead.Melody("3'.1'. 4'.2'. | 1'"), Crash.Beat(". | x")));
    }
}
