using System.Xml.Linq;
using Engine.Scene;

namespace Engine.Content;

/// <summary>A component that authors may put into a file by the name of its class, with its public fields as attributes.</summary>
public interface IAuthoredComponent;

public static class AuthoredComponents
{
    /// <summary>Gives an object the component that an element names. Answers whether there is one of that name.</summary>
    public static bool TryAdd(SceneObject owner, XElement element)
    {
        if (Subtypes.Find<IAuthoredComponent>(element.Name.LocalName) is not { } type) return false;
        owner.Add(AuthoredFields.FillAll((Component)Activator.CreateInstance(type)!, element));
        return true;
    }
}
