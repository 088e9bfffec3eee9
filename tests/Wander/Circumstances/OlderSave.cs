namespace GameLib.Tests;

/// <summary>A player puts a copy of the saved game in its place, as people do after a new installation.</summary>
internal sealed class OlderSave : Circumstance
{
    private string? copy;

    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        if (life.IsShared) return;
        machine.Quit();
        var file = Path.Combine(machine.Folder, HomeServer.DataFile);
        machine.Player.Tell(copy == null ? "copies the saved game" : "puts the old saved game back");
        if (copy == null) File.Copy(file, copy = file + " (copy)");
        else File.Copy(copy, file, overwrite: true);
        machine.Start();
        machine.OpenLauncher();
    }

    public override string ToString() => "an older saved game comes back";
}
