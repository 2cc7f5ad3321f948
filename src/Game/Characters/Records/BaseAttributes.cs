using System.ComponentModel.DataAnnotations;

namespace Orvane;

/// <summary>How strong somebody is in each of the four attributes.</summary>
public class BaseAttributes
{
    /// <summary>Beyond anything that play can reach; the formulas multiply attributes by the level.</summary>
    const int Limit = 9999;

    [Range(-Limit, Limit)] public int Power { get; set; }
    [Range(-Limit, Limit)] public int Body { get; set; }
    [Range(-Limit, Limit)] public int Mind { get; set; }
    [Range(-Limit, Limit)] public int Sense { get; set; }

    public int GetBaseAttribute(BaseAttribute attribute) => attribute switch
    {
        BaseAttribute.POWER => Power,
        BaseAttribute.BODY => Body,
        BaseAttribute.MIND => Mind,
        BaseAttribute.SENSE => Sense,
        _ => 0,
    };
}
