using Engine.Scene;

/// <summary>Tells which texts explain an object that the pointer rests on.</summary>
public sealed class LocalisationParams : Component
{
    public string TitleID { get; set; } = "";
    public string DescriptionID { get; set; } = "";
    public string AditionalDescriptionID { get; set; } = "";
    public string ExtraCommand { get; set; } = "";
}
