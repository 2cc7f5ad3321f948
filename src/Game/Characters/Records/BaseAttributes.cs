namespace Orvane;

/// <summary>The four attributes that a player rolls with.</summary>
public enum BaseAttribute { POWER, BODY, MIND, SENSE }

/// <summary>How strong somebody is in each of the four attributes.</summary>
public class BaseAttributes
{
    public int Power { get; set; }
    public int Body { get; set; }
    public int Mind { get; set; }
    public int Sense { get; set; }

    public int GetBaseAttribute(BaseAttribute attribute) => attribute switch
    {
        BaseAttribute.POWER => Power,
        BaseAttribute.BODY => Body,
        BaseAttribute.MIND => Mind,
        BaseAttribute.SENSE => Sense,
        _ => 0,
    };
}
