namespace GameLib.Menu;

public static class MenuGrounds
{
    /// <summary>Puts a screen before the place of its section. All that is built below it afterwards has the section's colour.</summary>
    public static void AddGround(this IUi screen, MenuSection section)
    {
        if (section.Colour.Length > 0) screen.Box.Object.Add(new SkinColour(section.Colour));
        screen.AddPart(new SectionGround(section)).Fill();
    }
}
