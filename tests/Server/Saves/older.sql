-- A player's save as an older state of the server kept it in Korea, late on Monday, 28 December 2026: with one of everything that lasts.
CREATE TABLE player (
    sn INTEGER PRIMARY KEY AUTOINCREMENT, nick TEXT NOT NULL UNIQUE COLLATE NOCASE, sex TEXT NOT NULL, grade INTEGER NOT NULL DEFAULT 1,
    look TEXT NOT NULL, comment TEXT NOT NULL DEFAULT '', tutorial INTEGER NOT NULL DEFAULT 0, vip INTEGER NOT NULL DEFAULT 0,
    push INTEGER NOT NULL DEFAULT 0, hearted INTEGER NOT NULL, seen INTEGER NOT NULL, leaves INTEGER NOT NULL DEFAULT 0, resident INTEGER NOT NULL DEFAULT 0);
CREATE TABLE account (
    type INTEGER, id TEXT, sn INTEGER NOT NULL, PRIMARY KEY (type, id)) WITHOUT ROWID;
CREATE INDEX accountOfPlayer ON account (sn);
CREATE TABLE session (token TEXT PRIMARY KEY, sn INTEGER NOT NULL UNIQUE) WITHOUT ROWID;
CREATE TABLE answer (
    sn INTEGER, payload INTEGER, path TEXT, body BLOB, answer BLOB NOT NULL, PRIMARY KEY (sn, payload, path, body)) WITHOUT ROWID;
CREATE TABLE stock (sn INTEGER, code INTEGER, amount INTEGER NOT NULL, PRIMARY KEY (sn, code)) WITHOUT ROWID;
CREATE INDEX stockByAmount ON stock (code, amount);
CREATE TABLE belonging (sn INTEGER, id INTEGER, until INTEGER NOT NULL, PRIMARY KEY (sn, id)) WITHOUT ROWID;
CREATE TABLE record (
    sn INTEGER, mode INTEGER, stage INTEGER, star INTEGER NOT NULL, score INTEGER NOT NULL, PRIMARY KEY (sn, mode, stage)) WITHOUT ROWID;
CREATE INDEX recordByScore ON record (mode, stage, score);
CREATE TABLE play (
    sn INTEGER PRIMARY KEY, key TEXT NOT NULL, mode INTEGER NOT NULL, stage INTEGER NOT NULL, heart INTEGER NOT NULL,
    continues INTEGER NOT NULL DEFAULT 0, offered INTEGER NOT NULL DEFAULT 0);
CREATE TABLE stake (sn INTEGER PRIMARY KEY, fee INTEGER NOT NULL, film INTEGER NOT NULL);
CREATE TABLE claim (sn INTEGER, kind TEXT, id INTEGER, PRIMARY KEY (sn, kind, id)) WITHOUT ROWID;
CREATE TABLE mission (
    sn INTEGER, family TEXT, id INTEGER, step INTEGER, kind INTEGER NOT NULL, curr INTEGER NOT NULL, goal INTEGER NOT NULL,
    rewarded INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (sn, family, id, step)) WITHOUT ROWID;
CREATE TABLE mail (
    sn INTEGER, category TEXT, num INTEGER, race INTEGER NOT NULL, sender INTEGER NOT NULL, sent INTEGER NOT NULL, titleCode TEXT NOT NULL,
    titleText TEXT NOT NULL, expires INTEGER NOT NULL, attachType INTEGER NOT NULL, attachValue INTEGER NOT NULL, PRIMARY KEY (sn, category, num)) WITHOUT ROWID;
CREATE TABLE tie (
    sn INTEGER, other INTEGER, type INTEGER NOT NULL DEFAULT 0, present INTEGER NOT NULL DEFAULT 0, heart INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (sn, other)) WITHOUT ROWID;
CREATE TABLE score (
    kind TEXT, since INTEGER, sn INTEGER, points INTEGER NOT NULL, PRIMARY KEY (kind, since, sn)) WITHOUT ROWID;
CREATE INDEX scoreByPoints ON score (kind, since, points);
CREATE TABLE note (sn INTEGER, name TEXT, value TEXT NOT NULL, PRIMARY KEY (sn, name)) WITHOUT ROWID;
CREATE TRIGGER forget AFTER DELETE ON player BEGIN
    DELETE FROM account WHERE sn = old.sn;
    DELETE FROM session WHERE sn = old.sn;
    DELETE FROM answer WHERE sn = old.sn;
    DELETE FROM stock WHERE sn = old.sn;
    DELETE FROM belonging WHERE sn = old.sn;
    DELETE FROM record WHERE sn = old.sn;
    DELETE FROM play WHERE sn = old.sn;
    DELETE FROM claim WHERE sn = old.sn;
    DELETE FROM mission WHERE sn = old.sn;
    DELETE FROM mail WHERE sn = old.sn;
    DELETE FROM tie WHERE sn = old.sn;
    DELETE FROM score WHERE sn = old.sn;
    DELETE FROM note WHERE sn = old.sn;
    DELETE FROM tie WHERE other = old.sn;
END;
INSERT INTO player VALUES
    (102, '꿀벌댄서', 'f', 1, '{"nick":"","sex":"","grade":0,"exp":0,"fp":0,"k":1,"f":20100103,"h":20200203,"j":20300201,"p":20400201,"s":20500421,"r":0,"u":0,"g":0,"n":0,"c":0,"w":31100431,"t":0,"e":0,"i":0,"a":0,"x":34199991,"y":34199992,"z":34199993,"v":0,"m":0}', '8자 춤의 달인', 0, 0, 0, 1798468706, 1798336094, 0, 0),
    (101, '옛날사람', 'f', 1, '{"nick":"","sex":"","grade":0,"exp":0,"fp":0,"k":0,"f":20100060,"h":20200275,"j":20310040,"p":20410040,"s":20500011,"r":0,"u":0,"g":0,"n":0,"c":31000000,"w":0,"t":0,"e":0,"i":0,"a":0,"x":34199991,"y":34199992,"z":34199993,"v":34000001,"m":0}', '', 0, 0, 0, 1798468720, 1798468711, 0, 0);
INSERT INTO account VALUES
    (1, 'dcbf', 101);
INSERT INTO stock VALUES
    (102, 5, 250),
    (102, 8, 123),
    (101, 1, 504800),
    (101, 2, 4693),
    (101, 3, 100008),
    (101, 5, 60000),
    (101, 6, 3),
    (101, 8, 30),
    (101, 12, 150),
    (101, 13, 150),
    (101, 14, 150),
    (101, 17, 5),
    (101, 18, 1),
    (101, 20, 5010),
    (101, 21, 3),
    (101, 22, 3),
    (101, 100, 9),
    (101, 101, 3);
INSERT INTO belonging VALUES
    (101, 20100060, 0),
    (101, 20200201, 0),
    (101, 20200275, 0),
    (101, 20310040, 0),
    (101, 20410040, 0),
    (101, 20500011, 0),
    (101, 20500201, 0),
    (101, 31000000, 0),
    (101, 31000001, 0),
    (101, 34000001, 0),
    (101, 34199991, 0),
    (101, 34199992, 0),
    (101, 34199993, 0),
    (101, 70200441, 0),
    (101, 70300062, 0),
    (101, 30600001, 1798900000),
    (101, 31300451, 0),
    (101, 81300451, 0),
    (101, 81300431, 0),
    (101, 81200001, 0);
INSERT INTO play VALUES
    (101, '6579f1ddf42f4f937da75f4a', 1, 1, 1, 0, 0);
INSERT INTO stake VALUES
    (101, 2, 0);
INSERT INTO record VALUES
    (101, 1, 1, 3, 9000),
    (101, 1, 2, 2, 7000);
INSERT INTO session VALUES
    ('8c1f', 101);
INSERT INTO claim VALUES
    (101, 'pass', 1796050800),
    (101, 'period attendance', 739977),
    (101, 'period daily day', 739977),
    (101, 'period path season', 739950),
    (101, 'period tickets filled', 739977),
    (101, 'period time week', 739977);
INSERT INTO mission VALUES
    (101, 'day', 2, 0, 50, 0, 200, 0),
    (101, 'day', 6, 0, 52, 0, 200, 0),
    (101, 'day', 7, 0, 53, 0, 15, 0),
    (101, 'day', 10, 0, 56, 0, 6, 0),
    (101, 'day', 12, 0, 58, 0, 2, 0),
    (101, 'day', 13, 0, 90, 0, 1, 0),
    (101, 'day', 100, 0, 100, 0, 5, 0),
    (101, 'quest', 1, 1011, 3, 0, 1, 0),
    (101, 'quest', 1, 1012, 4, 2, 2, 0),
    (101, 'season', 1, 1, 24, 0, 1, 0),
    (101, 'season', 1, 2, 24, 0, 3, 0),
    (101, 'time', 1, 1, 4, 2, 3, 0),
    (101, 'time', 1, 2, 4, 2, 11, 0),
    (101, 'time', 2, 1, 6, 4800, 3000, 0),
    (101, 'time', 2, 2, 6, 4800, 8000, 0),
    (101, 'time', 3, 1, 11, 0, 1, 0),
    (101, 'time', 3, 2, 11, 0, 3, 0);
INSERT INTO mail VALUES
    (102, 'g', 1, 0, 101, 1798468711, 'inbox_friend_present', '', 1801060711, 99, 1),
    (101, 'g', 1, 1, 0, 1798468711, 'inbox_welcome', '', 1801060711, 2, 30),
    (101, 'h', 1, 0, 102, 1798468711, 'inbox_friend_heart', '', 1801060711, 3, 1);
INSERT INTO tie VALUES
    (102, 101, 1, 0, 0),
    (101, 102, 1, 1798468711, 0);
INSERT INTO score VALUES
    ('boss', 1798383600, 101, 5000),
    ('contest', 5948, 101, 1),
    ('contest', 5949, 101, 1),
    ('fpd', 1798383600, 101, 30),
    ('fps', 1796050800, 101, 30),
    ('fpw', 1798383600, 101, 30);
INSERT INTO note VALUES
    (101, 'attendance', '{"Stamps":1}'),
    (101, 'black market', '{"State":{"toTs":1798483111,"paid":0,"paidResetTs":1798470000},"Products":[{"slot":1,"currency":1,"price":3000,"pType":100,"pValue":3,"sold":0},{"slot":2,"currency":2,"price":120,"pType":10,"pValue":30600001,"sold":0},{"slot":3,"currency":2,"price":10,"pType":1,"pValue":5000,"sold":0},{"slot":4,"currency":1,"price":800,"pType":14,"pValue":100,"sold":0},{"slot":5,"currency":2,"price":60,"pType":11,"pValue":70500411,"sold":0},{"slot":6,"currency":1,"price":1200,"pType":6,"pValue":2,"sold":0},{"slot":7,"currency":7,"price":400,"pType":10,"pValue":30600461,"sold":0},{"slot":8,"currency":2,"price":8,"pType":18,"pValue":2,"sold":0}]}'),
    (101, 'contest 5948', '{"aId":1,"sn":101,"avatar":{"nick":"옛날사람","sex":"f","grade":1,"exp":60000,"fp":0,"k":0,"f":0,"h":0,"j":0,"p":0,"s":0,"r":0,"u":0,"g":0,"n":0,"c":0,"w":0,"t":0,"e":0,"i":0,"a":0,"x":0,"y":0,"z":0,"v":0,"m":0},"motion":"style_pose_03","comments":"","rating":0,"voteCnt":0,"winCnt":0,"top1Cnt":0,"top4Cnt":0,"top8Cnt":0}'),
    (101, 'contest 5949', '{"aId":2,"sn":101,"avatar":{"nick":"옛날사람","sex":"f","grade":1,"exp":60000,"fp":15,"k":0,"f":0,"h":0,"j":0,"p":0,"s":0,"r":0,"u":0,"g":0,"n":0,"c":0,"w":0,"t":0,"e":0,"i":0,"a":0,"x":0,"y":0,"z":0,"v":0,"m":0},"motion":"love_pose_02","comments":"","rating":0,"voteCnt":0,"winCnt":0,"top1Cnt":0,"top4Cnt":0,"top8Cnt":0}'),
    (101, 'film4', '1798469920'),
    (101, 'next vote 5948', '1798641511'),
    (101, 'next vote 5949', '1798641511'),
    (101, 'package 1 0', '1'),
    (101, 'package 20 1796050800', '1'),
    (101, 'package 5 1796050800', '1'),
    (101, 'package 6 1798383600', '1'),
    (101, 'package 7 1798383600', '1'),
    (101, 'package 8 0', '{"Since":1798383600,"Given":1}'),
    (101, 'path season', '1796050800'),
    (101, 'place bsps', '[1796050800,1798383600,0,0]'),
    (101, 'place bspw', '[1798383600,1798383600,0,0]'),
    (101, 'place exps', '[1796050800,1798383600,0,0]'),
    (101, 'place expw', '[1798383600,1798383600,0,0]'),
    (101, 'place fps', '[1796050800,1798383600,57,0]'),
    (101, 'place fpw', '[1798383600,1798383600,56,0]'),
    (101, 'played day', '1798468720'),
    (101, 'plaza', '{"Points":10,"WaitUntil":0}'),
    (101, 'quest', '1'),
    (101, 'tailor', '[{"Room":1,"Blueprint":81300431,"Done":1798480000,"Lesson":false},{"Room":2,"Blueprint":70300062,"Done":1798480000,"Lesson":false}]'),
    (101, 'unfollows', '{"Day":1798383600,"Count":1}'),
    (101, 'vendor', '{"Day":1798383600,"Blueprint":70200441,"Sold":true,"Refreshes":0}');
