using static GameLib.AssetBuilder.Sounds.Grooves;
using static GameLib.AssetBuilder.Sounds.Machines;
using static GameLib.AssetBuilder.Sounds.StreetBand;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>The plaza's vendor: a wink in swing time.</summary>
public static class LuckyWheel
{
    private const string Round = "C6 | A7 | Dm7 | G7";

    private const string Tune = """
        5.3. 5.6. 5-3- 1... | 1#.3. 5.6. 5-3- 1#... | 2.4. 6.1'. 6-4- 2... | 7,.2. 4.5. 4-2- 7,...
        | 5.3. 5.1'. 6-5- 3... | 3.5. 6.1'#. 3'-1'#- 6... | 6.4. 2.4. 6-1'- 2'... | 7.5. 4.2. 5--- ....
        """;

    public static Song Write()
    {
        var walk = RubberBass.Bass("135< | 135> | 1358 | 135<");
        var comping = Organ.Chords("..x. ...x ..x. .... | ..x. ...x .... x...");
        var strum = Clavinet.Chords(".x.x | .... x... .... x..x");
        Line[] tune = [SteelPan.Melody(Tune), (Clavinet with { Octave = 0, Pan = -0.35f, Volume = -9 }).Melody(Tune)];
        var horns = Organ.Chords(". | .... .... ...x .x.. | . | x-.x .... .... ....");
        var bridge = SteelPan.Melody("""
            6--- 5-6- 1'--- 6--- | 7--- 5-7- 3'--- 1'#--- | 2'--- 1'-6- 4--- 6--- | 5--- 4-2- 7,--- ....
            | 3'--- 1'-6- 4--- 6--- | 5--- 3-5- 6--- 1'#--- | 1'--- 6-4- 2--- 4--- | 2'--- ---- 7--- ....
            """);

        return new("LuckyWheel", 108, "C",
            new(8, Round, [.. Snaps, walk, comping, strum, .. tune]),
            new(8, "Fmaj7 | Em7 A7 | Dm7 | G7", [.. Snaps, walk, comping, strum, bridge, Tick.Beat("x.xo x.xo x.xo x.xo")]),
            new(8, Round, [.. Snaps, walk, comping, strum, .. tune, horns, Tick.Beat("x.xo x.xo x.xo x.xo"), Cowbell.Beat(".x.x")]),
            new(8, "Fmaj7 | Em7 A7 | Dm7 | G7", [.. Snaps, RubberBass.Bass("1--. 5--. 1--. 5-<-"), comping, FarHorns.Arpeggio("4--- 3--- 4--5 ---- | 3--- 4--- 3--- ....")]),
            new(8, Round, [.. Snaps, walk, comping, strum, .. tune, horns, Tick.Beat("x.xo x.xo x.xo x.xo"), Cowbell.Beat(".x.x")]) { Lift = 1 })
        {
            Loops = true,
            Swing = 0.6f,
        };
    }
}
