/*
 * Builds a song in C major around one tune, Hook, which the reed plays first and the steel pan
 * later doubles an octave higher. Write prepares the lines, then lets Chorus and Build alternate,
 * with short four-bar sections that lead back into the chorus. From the second of these on, Lift =
 * 1 moves chords and melodies up together, so the lines are reused unchanged.
 */
using static GameLib.AssetBuilder.Sounds.Band;
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;
using static GameLib.AssetBuilder.Sounds.Machines;
using static GameLib.AssetBuilder.Sounds.StreetBand;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>Puzzle music: bright, quick and sweet. It begins with its chorus and ends a half-tone nearer to the sky.</summary>
public static class SugarRush
{
    /// <summary>
    /// The slash in G/B changes only the bass: the chord instruments press the keys of a plain G.
    /// </summary>
    private const string Chorus = "C | G/B | Am7 | Fmaj7", Build = "Dm7 | G | Em7 | Am7 | Dm7 | G | C | C";

    private const string Hook = """
        5-5- 1'-2'- 3'--2' --1'- | 2'-2'- 7-1'- 2'--7 --5- | 1'-1'- 6-7- 1'--3' --2'- | 1'--6 --5- 4--- 5-6-
        | 5-5- 1'-2'- 3'--5' --3'- | 2'--- 3'-2'- 7--- ---- | 1'--3' --1'- 6--- 5-6- | 1'--- ---- ---- ....
        """;

    public static Song Write()
    {
        // Over G/B, 1 is the B at 35 and 8 is 47. The < that ends this bar leads to Am7, whose
        // bass is 33, so it is 32.
        var bass = RubberBass.Bass("1.1. ..1. 1.1. 8.1. | 1.1. ..1. 1.1. 8.<.");
        // A dash after a dot holds nothing and counts as a rest, so the fifth and sixth steps are
        // silent.
        var bounce = RubberBass.Bass("1-.5 .-8- 5-.1 ..5- | 1-.5 .-8- 5-.3 ..<-");
        var chords = Clavinet.Chords("x-.x -.x- .x-. x-x-");
        // C has the keys 55, 60 and 64, so 1324 gives 55, 64, 60 and 67.
        var sprinkle = Chip.Arpeggio("1324 3542 3413 2453");
        var hook = Reed.Melody(Hook);
        var whistled = (SteelPan with { Octave = 1 }).Melody(Hook);
        var verse = SteelPan.Melody("""
            ..4. 6.4. 1'.6. 4.6. | ..5. 7.5. 2'.7. 5.7. | ..5. 7.5. 3'.2'. 7.5. | ..6. 1'.6. 3'.1'. 6.5.
            | ..4. 6.4. 1'.6. 4.6. | ..5. 7.5. 2'.7. 5.7. | 1'.5. 3.5. 1'.2'. 3'.5'. | 3'--- 1'--- 5--- ....
            """);
        var sung = FarHorns.Arpeggio("4.4. 4-5- 4--- ...3 | 3.3. 3-4- 3--- .... | 4.4. 4-5- 4--- ...5 | 5--- 4--- ---- ....");
        var under = (Reed with { Volume = -23 }).Arpeggio("1--- 2--- | 2--- 3--- | 3--- 2--- | 2--- 1---");

        // The snare in the third section thickens from 4 strikes a bar to 8 and then 16, the last
        // four accented.
        return new("SugarRush", 126, "C",
            new(8, Chorus, [.. Broken, bass, chords, hook, Opening]),
            new(8, Build, [.. TwoStep, bass, verse, HornPad.Chords("x"), Clavinet.Chords("..x. ..x. ..x. .xx.")]),
            new(4, "Fmaj7 | G | Am7 | G", sprinkle, HornPad.Chords("x"), bass, DrySnare.Beat("x.x.x.x. | % | xxxxxxxx | xxxx xxxx xxxx XXXX"), Rising),
            new(8, Chorus, [.. Broken, bass, chords, hook, sprinkle, under, SteelPan.Arpeggio("4--- 3--- | 5--- 4---"), Opening]),
            new(8, "Am7 | Em7 | Fmaj7 | G", [.. Snaps, bounce, sung, Organ.Chords("..x- ..x- ..x- -.x."), Clap.Beat(".x.x")]),
            new(8, Build, [.. Snaps, bounce, verse, sung, Clavinet.Chords("..x. ..x. ..x. .xx."), Cowbell.Beat("oxoxoxox")]),
            new(4, Chorus, whistled, HornPad.Chords("x"), Clap.Beat(".x.x"), Rising) { Lift = 1 },
            new(8, Chorus, [.. Broken, bass, chords, hook, whistled, sung, sprinkle, Opening]) { Lift = 1 },
            new(2, "Fmaj7 G | C", chords, RubberBass.Bass("1.1. ..1. 1.1. 8.<. | 1"), Reed.Melody("6-1'- 2'-5'- | 3'"), LongKick.Beat("xxxx | x"), Crash.Beat(". | x")) { Lift = 1 });
    }
}
