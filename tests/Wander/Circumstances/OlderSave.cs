namespace GameLib.Tests;

/// <summary>A player puts a copy of the saved game in its place, as people do after a new installation.</summary>
internal sealed class OlderSave : Circumstance
{
    private string? copy;

    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        machine.Quit();
        var file = Path.Combine(machine.Folder, HomeServer.DataFile);
        machine.Player.Tell(copy == null ? "copies the saved game" : "puts the old saved game back");
        if (copy != null) File.Copy(copy, file, overwrite: true);
        // It may have been deleted before.
        else if (File.Exists(file)) File.Copy(file, copy = Path.Combine(machine.Folder, "copy of " + HomeServer.DataFile));
        machine.Start();
        machine.OpenLauncher();
    }

    public override string ToString() => "an older saved game comes back";
}
