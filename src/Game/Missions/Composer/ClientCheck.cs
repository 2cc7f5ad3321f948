using Engine.Content;

namespace Orvane.MissionCreate;

/// <summary>The composer offers a client who has an introduction, so such a client needs every other story and text, too.</summary>
sealed class ClientCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        // The search for "<Lair " in the raw text spares reading the other files as modules. Only
        // planets with a lair matter, because PopulateLocationData offers no others.
        var planets = ModuleLibrary.Files(audit.Content).Where(file => file.ReadText().Contains("<Lair "))
            .Select(ModuleLibrary.Read).OfType<PlanetaryModuleGenerator>().Where(planet => !planet.ID.StartsWith("BIOME_")).ToArray();
        foreach (var (type, giver) in ClientRules.All)
        {
            var prefix = ComposerRules.Prefix(type, giver);
            if (audit.Content.Find(StoryManager.PathOf(prefix + "INTRO")) is not { } intro) continue;
            if (ClientRules.EventGroup(type, giver) is { } events) intro.ReadXml().Refers<AddedTravelEventGroups>(events);
            var stories = ClientRules.Stories(type).Select(ending => prefix + ending)
                .Where(story => audit.Content.Find(StoryManager.PathOf(story)) == null);
            // The way down counts as known and no main intercept is running, so Suits lets through
            // the most planets. A stem with ".VAR" gives the same ten keys for every biome, hence
            // Distinct.
            string[] drawn =
            [
                .. planets.Where(planet => ComposerRules.Suits(planet.ID, type, isWayDownKnown: true, mainIntercepts: false))
                    .SelectMany(planet => ClientRules.TextKeys(giver, planet.biome)).Distinct(),
            ];
            var texts = drawn.Concat([prefix + "TITLE", prefix + "DESCRIPTION", prefix + "OBJECTIVE1"])
                .Except(new TextKeys().All(audit.Content));
            audit.Report(stories.Select(story => $"{intro.Name}(1): this client also needs the story {story}"));
            audit.Report(texts.Select(key => $"{intro.Name}(1): this client also needs the text {key}"));
            // A key without words in a language gives no fault here.
            audit.Report(TooLong(drawn).Select(fault => $"{intro.Name}(1): {fault}"));
            var figure = OptionPicture.FigureOf(giver);
            if (!StoryNPC.Exists(figure))
                audit.Report(intro.Name, 1, $"this client also needs the figure {figure}, or another one in OptionPicture");
        }
    }

    /// <summary>A drawn text is spoken in place of a flag, so the check of the stories never sees it.</summary>
    static IEnumerable<string> TooLong(string[] keys) =>
        from key in keys
        from language in TextTables.Languages
        where TextTables.Shipped.Find(language, key) is { } words && !Balloon.Holds(words, ChatUI.SizeFor(ChatTarget.NPCCenter))
        select $"the balloon is too small for {key} in {language}";
}
