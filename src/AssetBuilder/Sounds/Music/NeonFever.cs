/*
 * Writes a song as text patterns and arranges them in sections. Write first has the instruments
 * turn pattern strings into lines kept in locals, so that one line can return in several sections,
 * and Hook and Solo each go to two voices. A section then names its length, its chords and its
 * lines, with shared grooves such as Disco spread in among them. Signs become pitches only in
 * Song.Notes, against the chords of the section, so funk sounds different over Chorus and Verse.
 */
using static GameLib.AssetBuilder.Sounds.Band;
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>Puzzle music: disco strings over a bass that never sits down. The last chorus climbs a whole tone.</summary>
public static class NeonFever
{
    /// <summary>
    /// Four bars of one chord each, so an eight-bar section goes through them twice.
    /// </summary>
    private const string Chorus = "Fmaj7 | Em7 | Dm7 | Am7", Verse = "Dm7 | G | Cmaj7 | Em7";

    /// <summary>
    /// The two rows are joined by a single bar sign; a second one would make an empty bar, which
    /// Stroke.Read refuses. Steps count from A at 57, so 5 is 64 and 7, is 55.
    /// </summary>
    private const string Hook = """
        5--5 --3- 1--- --1- | 2--2 --1- 7,--- ---- | 1--1 --7,- 6,--- --6,- | 5,--- 7,-1- 3--- 1-3-
        | 5--5 --6- 5--- --3- | 4--4 --3- 2--- --7,- | 1--3 --4- 6--- 5-4- | 5--- ---- ---- ....
        """;

    private const string Solo = """
        4-3- 1-3- 4--- ..6- | 7--5 --4- 2--- ---- | 3-2- 7,-2- 3--- ..5- | 7--5 --4- 2--- ----
        | 4-3- 1-3- 4--6 ---- | 7--- 5-4- 2--- 4--- | 5--3 --2- 3--- 4--- | 5--- ---- ---- ....
        """;

    public static Song Write()
    {
        // The < in bar two lies a half-tone under the bass of the coming chord: before Dm7, at 38,
        // it is 37.
        var bass = FunkBass.Bass("1.8. 1.8. 1.8. 1.8. | 1.8. 1.8. 1.81 .8<. ");
        var funk = FunkBass.Bass("1..8 ..1. .8.1 5.7. | 1..8 ..1. .8.5 7.<.");
        var walk = FunkBass.Bass("1--- 3-5- 8--5 3-5- | 1--- 3-5- 8--5 7-<-");
        var chops = Guitar.Chords("x.xx .xx. x.xx .xx.");
        var piano = ElectricPiano.Chords("x--x --x- --x- ..x.");
        var hook = (Strings with { Volume = -6 }).Melody(Hook);
        var high = (Strings with { Octave = 2, Volume = -15 }).Melody(Hook);
        var horns = Brass.Chords(". | .... .... ..x. x.x. | . | x--. ..x. .x.. ....");
        var solo = (Lead with { Octave = 1 }).Melody(Solo);
        // Fmaj7 has the keys 57, 60 and 64, so 4 is the first of them an octave up, 69, and 5 is
        // 72.
        var sung = Choir.Arpeggio("4-4- 4-5- 4--3 ---- | 3-3- 3-4- 3--2 ---- | 4-4- 4-5- 4--6 ---- | 5--- 4--- 3--- ....");
        var singers = Choir with { Octave = 1 };
        var dream = singers.Melody("""
            1--- ..1- 3--- 2-1- | 2--- ---- 7,--- ---- | 1--- ..1- 3--- 4-3- | 5--- ---- 2--- ----
            | 6--- 5-3- 5--- 3-1- | 4--- 3-2- 4--- ---- | 3--- 2-1- 3--- 5-4- | 5--- ---- ---- ....
            """);
        var drops = Marimba.Arpeggio("..4. 5.4. ..3. 4.2. | ..4. 5.4. ..6. 5.4.");

        return new("NeonFever", 120, "Am",
            new(4, Chorus, funk, chops, Kick.Beat("xxxx"), Hat.Beat(".x.x.x.x"), Rising),
            new(8, Chorus, [.. Disco, bass, chops, piano, hook, Opening]),
            new(8, Verse, [.. Disco, funk, piano, chops, solo, Conga.Beat("..x. .ox. ..x. xx..")]),
            new(8, Chorus, [.. Disco, bass, chops, piano, hook, high, horns, Opening, Tambourine.Beat("oxoxoxox")]),
            new(8, "Fmaj7 | G | Am7 | Em7", [.. Snaps, walk, dream, Pad.Chords("x"), drops]),
            new(8, Verse, [.. Disco, walk, piano, singers.Melody(Solo), drops, Conga.Beat("..x. .ox. ..x. xx..")]),
            new(4, "Fmaj7 | Em7 | Dm7 | Em7", Pad.Chords("x"), piano, Chip.Arpeggio("1.3.4.3. 5.4.3.4."), Clap.Beat(".x.x | % | % | xxxx xxxx"), Rising),
            new(8, Chorus, [.. Disco, bass, chops, piano, hook, high, sung, horns, Opening, Tambourine.Beat("oxoxoxox")]) { Lift = 2 },
            new(2, "Dm7 Em7 | Am9", piano, Brass.Chords("x-x. x-x. | x---"), FunkBass.Bass("1.8. 1.8. 1.8. 1.<. | 1---"), Kick.Beat("xxxx | x"), Crash.Beat(". | x")) { Lift = 2 })
        {
            // Delays every second sixteenth by 0.3 ticks, 12.5 ms at this tempo.
            Swing = 0.1f,
        };
    }
}
