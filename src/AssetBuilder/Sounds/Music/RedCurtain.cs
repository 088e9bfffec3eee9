/*
 * Builds a song in D minor from a few reusable lines and two chord rows. Write keeps bass, chords
 * and tunes in locals and hands them to sections that take turns between Drama, which carries
 * Theme, and Flight, which carries the middle tune. The last three sections stand a whole tone
 * higher through Lift alone, with the same lines as before.
 */
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;
using static GameLib.AssetBuilder.Sounds.Machines;
using static GameLib.AssetBuilder.Sounds.StreetBand;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>Music for battle royals: velvet, brass and a raised eyebrow. A choir lifts the curtain.</summary>
public static class RedCurtain
{
    /// <summary>
    /// Drama is four bars and comes round twice in eight, Flight fills eight by itself. Both end on
    /// A7, where the tunes written over them expect it.
    /// </summary>
    private const string Drama = "Dm | Bb | Gm | A7", Flight = "Gm | C | F | Bb | Gm | C | A7 | A7";

    /// <summary>
    /// The scale's 7 is C, but A7 needs C sharp, hence the #: 7,# is 72 - 12 + 1 = 61.
    /// </summary>
    private const string Theme = """
        5,--- 4,-3,- 1,--- 3,-5,- | 6,--- 5,-3,- 1,--- ---- | 4,--- 6,-1- 6,--- 4,--- | 5,--- 2,-5,- 7,#--- ----
        | 1--- 7,-5,- 3--- 2-1- | 1--- 6,-1- 3--- ---- | 4--- 3-1- 6,--- 1--- | 2--- ---- 7,#--- ....
        """;

    public static Song Write()
    {
        var bass = RubberBass.Bass("1..1 ..1. 1.8. 5.1. | 1..1 ..1. 1.8. 5.<.");
        var steps = RubberBass.Bass("1-.. 5-.. 8-.. 5-.. | 1-.. 5-.. 8-.5 ..<-");
        var tango = Organ.Chords("x-.x -.x- .... x.x.");
        var theme = Reed.Melody(Theme);
        var high = (Reed with { Octave = 1, Volume = -18 }).Melody(Theme);
        // The chords under this line have three keys each, so 4 and 5 are the first two an octave
        // up: over Dm 57, 62, 65, then 69 and 74.
        var spiral = SteelPan.Arpeggio("1234 3213 1234 5432");
        var middle = Reed.Melody("""
            4--- 6-1'- 4'--- 3'-1'- | 2'--- 7-4- 2'--- ---- | 3'--- 1'-5- 3'--- 2'-1'- | 1'--- 6-3- 1'--- ----
            | 4--- 6-1'- 4'--- 3'-1'- | 2'--- 7-2'- 4'--- ---- | 5--- 2'-5- 7#--- 5--- | 2'--- ---- 7#--- ....
            """);
        var sung = FarHorns.Arpeggio("3--- ---- 4--3 ---- | 3--- ---- 2--3 ---- | 3--- ---- 4--5 ---- | 4--- ---- ---- ....");

        return new("RedCurtain", 126, "Dm",
            new(8, Drama, steps, sung, Organ.Chords("x--. ..x. x--. ..x."), Snap.Beat(".x.x"), Tom.Beat("x... ..x.")),
            new(8, Drama, [.. Carnival, bass, tango, theme, Opening]),
            new(8, Flight, [.. TwoStep, bass, spiral, middle, HornPad.Chords("x")]),
            new(4, "Bb | Gm | A7 | A7", HornPad.Chords("x"), spiral, sung, Tom.Beat("x..x ..x. | % | x.x.x.x. | xxxx xxxx xxxx XXXX"), Rising),
            new(8, Drama, [.. Carnival, bass, tango, theme, high, Opening]),
            new(8, Drama, [.. Snaps, steps, sung, tango, Clap.Beat(".x.x")]),
            new(8, Flight, [.. TwoStep, steps, spiral, middle, sung, HornPad.Chords("x")]) { Lift = 2 },
            new(8, Drama, [.. Carnival, bass, tango, theme, high, spiral, sung, Opening]) { Lift = 2 },
            new(2, "Gm A7 | Dm", tango, RubberBass.Bass("1..1 ..1. 1.8. 5.<. | 1"), LongKick.Beat("xxxx | x"), Reed.Melody("4,-6,- 7,#-2- | 1"), Crash.Beat(". | x")) { Lift = 2 });
    }
}
