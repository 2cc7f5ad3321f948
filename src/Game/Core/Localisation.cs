using Orvane.Core;

/// <summary>An older choice of language. It only names the folder from which the game master's questions are read.</summary>
public sealed class Localisation : Singleton<Localisation>
{
    public enum Language { NON, USA, BRA, DEU, JPN }

    public Language GameLanguage => Language.USA;
}
