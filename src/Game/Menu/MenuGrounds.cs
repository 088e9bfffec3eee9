namespace GameLib.Menu;

public static class MenuGrounds
{
    /// <summary>Gives a screen the background of its section. Everything that is built below it afterwards has the section's colour.</summary>
    public static void AddGround(this IUi screen, MenuSection section)
    {
        if (section.Colour.Length > 0) screen.Box.Object.Add(new SkinColour(section.Colour));
        screen.AddPart(new SectionGround(section)).Fill();
    }
}
