/*
 * Composes a song of 58 bars, about 109 seconds at 128 beats a minute, that has a written ending
 * instead of a loop. Lift belongs to a single section, so each section after a rise has to repeat
 * it, or the key would fall back. Rising fills sections of four bars, Opening those of eight.
 */
using static GameLib.AssetBuilder.Sounds.Band;
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>Music for battle royals: the floor is shrinking, nobody sits down, and each time that it shrinks the key rises.</summary>
public static class LastOneDancing
{
    private const string Floor = "Em | C | G | D", Edge = "Am7 | Bm7 | Cmaj7 | D";

    private const string Riff = "1'.1'. 7.1'. ..5. 7.1'. | 3'.3'. 2'.1'. ..6. 1'.3'. | 5.5. 7.5. ..3. 5.7. | 7.7. 1'.2'. ..7. 2'.4'.";

    public static Song Write()
    {
        // Rests on the first sixteenth of each beat, where the kick strikes.
        var bass = GrowlBass.Bass(".111 .111 .111 .181");
        var stalk = GrowlBass.Bass("1--- ..1- 5-.5 ..1- | 1--- ..1- 7-.5 ..<-");
        var riff = Lead.Melody(Riff);
        var doubled = (Brass with { Octave = -1 }).Melody(Riff);
        // Climbs with Edge: E, F sharp, G and A are the fifths of its four chords.
        var climb = Strings.Melody("1 | 2 | 3 | 4 | 3 | 4 | 5 | 4");
        var stabs = Stabs.Chords("x-.x -.x. .x-. x.x.");
        // Runs through three notes against groups of four. Five rounds make 15 steps, and the
        // sixteenth is a 2, so that each bar starts on 1 again.
        var pulse = Chip.Arpeggio("1231 2312 3123 1232");
        var sung = Choir.Arpeggio("3--- 3-3- 4--- ---- | 3--- 3-3- 2--- ---- | 3--- 3-3- 4--- 5--- | 4--- ---- 3--- ....");
        // Grows from 3 hits a bar to 4 and then 16, which leads into the next section.
        var toms = Tom.Beat("x..x ..x. | % | x.x.x.x. | xxxx xxxx xxxx XXXX");

        return new("LastOneDancing", 128, "Em",
            new(4, Floor, pulse, Kick.Beat("xxxx"), Hat.Beat(".x.x.x.x"), Rising),
            new(8, Floor, [.. Chase, bass, riff, pulse, Opening]),
            new(8, Edge, [.. Chase, bass, stabs, climb, Pad.Chords("x")]),
            new(8, Floor, [.. Chase, bass, riff, sung, pulse, Opening]) { Lift = 1 },
            new(4, "Cmaj7 | D | Em7 | D", Pad.Chords("x"), pulse, sung, toms, Rising) { Lift = 1 },
            new(8, Floor, [.. Disco, stalk, sung, stabs, Opening]) { Lift = 1 },
            new(8, Edge, [.. Chase, stalk, stabs, climb, sung, Pad.Chords("x")]) { Lift = 2 },
            new(8, Floor, [.. Chase, bass, riff, doubled, stabs, sung, pulse, Opening]) { Lift = 2 },
            new(2, "C D | Em", stabs, bass, Kick.Beat("xxxx | x"), Lead.Melody("3'.1'. 4'.2'. | 1'"), Crash.Beat(". | x")) { Lift = 2 });
    }
}
