/// <summary>An older choice of language, which nothing follows any more: texts and questions go by <c>Texts.Language</c>.</summary>
public sealed class Localisation : Singleton<Localisation>
{
    public enum Language { NON, USA, BRA, DEU, JPN }

    public Language GameLanguage => Language.USA;
}
