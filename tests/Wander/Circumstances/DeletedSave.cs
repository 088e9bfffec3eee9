namespace GameLib.Tests;

/// <summary>Somebody tidies up and deletes the saved game while it is played.</summary>
internal sealed class DeletedSave(Random luck) : Circumstance
{
    public override void Prepare(Surroundings life)
    {
        life.Expects("missing or empty");
        life.Expects("last good copy");
        // The server may be making a copy at that moment. It makes another one a minute later.
        life.Expects("No copy of");
    }

    /// <summary>Deletes the file soon after the start, mostly before the game has read everything for the first time.</summary>
    public override void Begin(Surroundings life, PlayersMachine machine)
    {
        life.After(luck.Next(1, 30), () =>
        {
            if (!machine.IsOff) Happen(life, machine);
        });
    }

    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        var files = Directory.GetFiles(machine.Folder, luck.Next(2) == 0 ? HomeServer.DataFile : HomeServer.DataFile + "*");
        machine.Player.Tell($"deletes {string.Join(", ", files.Select(Path.GetFileName).Order())}");
        foreach (var file in files) File.Delete(file);
    }

    public override string ToString() => "the saved game is deleted";
}
