namespace GameLib.Tests;

/// <summary>A player takes the machine along to other time zones. As long as the date stays the same, so does all that the player has and may do.</summary>
internal sealed class Journey(Random luck) : Circumstance
{
    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        if (!machine.IsIn) return;
        var (clock, place) = (life.Clock, Zones.Any(luck));
        var isSameDay = TimeZoneInfo.ConvertTime(clock.GetUtcNow(), place).Date == clock.GetLocalNow().Date;
        var before = Belongings.Of(machine);
        clock.SetLocalTimeZone(place);
        machine.Player.Tell($"arrives in {place.Id}");
        if (isSameDay) Belongings.Compare(life, before, Belongings.Of(machine));
        // A game learns of another time zone only when it starts. A player who arrives on another date has closed it on the way.
        else machine.Restart();
    }

    public override string ToString() => "a player travels";
}
